import { useEffect, useRef } from 'react';
import { AnnotationPopover, type AnnotationStep } from './annotation-popover';
import styles from './tour.module.css';

interface AnnotationProps extends AnnotationStep {
  /** Whether the tour stands at this hotspot, open or not. */
  isCurrent: boolean;
  isOpen: boolean;
  onOpen(): void;
}

/** What a hotspot shows: its button and, while that is open, the step. */
export function Annotation({ isCurrent, isOpen, onOpen, ...step }: AnnotationProps) {
  const { info, texts, onDismiss } = step;
  const button = useRef<HTMLButtonElement>(null);
  const isDismissed = isCurrent && !isOpen;
  useEffect(() => {
    if (isDismissed) button.current?.focus();
  }, [isDismissed]);

  return (
    <>
      <button
        ref={button}
        type="button"
        aria-haspopup="dialog"
        aria-label={texts.labelHotspot(isOpen, info.localIndex, info.task?.steps.length ?? 0)}
        className={styles.hotspot}
        onClick={(event) => {
          // It may stand within a link.
          event.preventDefault();
          if (isOpen) onDismiss();
          else onOpen();
        }}
      >
        <svg viewBox="0 0 16 16" aria-hidden="true" focusable="false" className={styles.icon}>
          <circle cx="8" cy="8" r="7" strokeWidth="2" />
          <path d={isOpen ? 'M5.5 8h5' : 'M5.5 8h5M8 5.5v5'} strokeWidth="2.2" strokeLinecap="square" />
        </svg>
      </button>
      {isOpen && <AnnotationPopover {...step} trackRef={button} />}
    </>
  );
}
