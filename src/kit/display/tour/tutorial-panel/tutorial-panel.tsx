import { clsx } from 'clsx';
import { useContext } from 'react';
import type { ComponentEventHandler } from '#src/kit/core/events/component-event';
import { pickRootProps, type RootProps, setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { HotspotContext } from '../hotspot-context';
import type { Tutorial } from '../tutorial';
import { TutorialDetailView } from './tutorial-detail-view';
import { TutorialList } from './tutorial-list';
import styles from './tutorial-panel.module.css';
import type { TutorialPanelTexts } from './tutorial-panel-texts';

export interface TutorialPanelProps extends RootProps {
  tutorials: readonly Tutorial[];
  loading?: boolean;
  /** Where all tutorials can be had as a document. */
  downloadUrl?: string;
  i18nStrings: TutorialPanelTexts;
  /** Without it nobody is asked for an opinion. */
  onFeedbackClick?: ComponentEventHandler<{ tutorial: Tutorial }>;
}

/** The tutorials to choose from or, while one runs, how far the user is. An annotation context runs it. */
export function TutorialPanel({
  tutorials,
  loading = false,
  downloadUrl,
  i18nStrings,
  onFeedbackClick,
  ...props
}: TutorialPanelProps) {
  const { __internalRootRef } = useComponentRegistration('TutorialPanel');
  const { currentTutorial } = useContext(HotspotContext);
  return (
    <div {...pickRootProps(props)} ref={__internalRootRef} className={clsx(props.className, styles.root)}>
      {currentTutorial ? (
        <TutorialDetailView
          tutorial={currentTutorial}
          texts={i18nStrings}
          onFeedbackClick={onFeedbackClick}
        />
      ) : (
        <TutorialList tutorials={tutorials} loading={loading} downloadUrl={downloadUrl} texts={i18nStrings} />
      )}
    </div>
  );
}
setDisplayName(TutorialPanel, 'TutorialPanel');
