import { clsx } from 'clsx';
import { type DragEvent, type ReactNode, useEffect, useState } from 'react';
import { InternalIcon } from '#src/kit/display/icon/icon';
import styles from './file-dropzone.module.css';

interface FileDropzoneProps {
  children: ReactNode;
  onFiles: (files: readonly File[]) => void;
}

export function FileDropzone({ children, onFiles }: FileDropzoneProps) {
  const [isHovered, setIsHovered] = useState(false);

  function answer(event: DragEvent, isOver: boolean) {
    event.preventDefault();
    setIsHovered(isOver);
    if (event.type !== 'drop') event.dataTransfer.dropEffect = isOver ? 'copy' : 'none';
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the file input offers the same to the keyboard.
    <div
      className={clsx(styles.root, isHovered && styles.hovered)}
      onDragOver={(event) => answer(event, true)}
      onDragLeave={(event) => answer(event, false)}
      onDrop={(event) => {
        answer(event, false);
        onFiles([...event.dataTransfer.files]);
      }}
    >
      <div className={styles.content}>
        <InternalIcon name="upload" />
        {children}
      </div>
    </div>
  );
}

/** A drag that goes on to the next element leaves the last one first. */
const LEAVE_DELAY_MS = 25;

/**
 * Whether files are being dragged over the page. As long as somebody waits for them, the browser doesn't open
 * files that are dropped beside the target.
 */
export function useFilesDragged(): boolean {
  const [isDragged, setIsDragged] = useState(false);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const listeners = new AbortController();
    const { signal } = listeners;

    function handleOver(event: globalThis.DragEvent) {
      event.preventDefault();
      if (!event.dataTransfer?.types.includes('Files')) return;
      clearTimeout(timer);
      setIsDragged(true);
    }
    function handleEnd(event: globalThis.DragEvent) {
      event.preventDefault();
      clearTimeout(timer);
      timer = setTimeout(() => setIsDragged(false), LEAVE_DELAY_MS);
    }
    document.addEventListener('dragover', handleOver, { signal });
    document.addEventListener('dragleave', handleEnd, { signal });
    document.addEventListener('drop', handleEnd, { signal });
    return () => {
      listeners.abort();
      clearTimeout(timer);
    };
  }, []);
  return isDragged;
}
