/*
 * Turns typed text into a project configuration: a demonstration code is made into a project on
 * the spot, and other text is read as a link. A valid project goes to configureProject and the
 * user to the start route; anything else only marks the field for a moment.
 */
import { useEffect, useId, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useConfigureProject } from '#src/context/use-configure-project';
import { buildSettings } from '#src/model/build-settings';
import { isValidMockProjectCode } from '#src/model/demonstration-code';
import { isValidUserConfig, parseUserConfig, type UserConfig } from '#src/model/project-identity';
import { getHistory } from '#src/routing/hash-history';
import { AppButton } from '#src/widgets/buttons/app-button';
import { Textarea } from '#src/widgets/kit-facade';
import styles from './manual-sign-in.module.css';
import { signInContext } from './sign-in-context';

const manualSignInErrorDuration = 2000;

/** Takes the link of an invitation, or the code of a demonstration project, as text. */
export function ManualSignIn() {
  const { t } = useTranslation();
  const configureProject = useConfigureProject();
  const [text, setText] = useState('');
  const [isInvalid, setIsInvalid] = useState(false);
  const labelId = useId();

  // A second failed Start while the mark is up doesn't prolong it: the state stays the same, so
  // the effect doesn't run again.
  useEffect(() => {
    if (!isInvalid) return;
    const timer = setTimeout(() => setIsInvalid(false), manualSignInErrorDuration);
    return () => clearTimeout(timer);
  }, [isInvalid]);

  function start() {
    const entered = text.trim();
    const isCode = isValidMockProjectCode(entered);
    const project = isCode ? toDemonstrationProject(entered) : readProjectLink(entered);
    if (!project) {
      setIsInvalid(true);
      return;
    }
    // Set ahead of the project, so that a sign-in which the new project sets off finds it. A code
    // leaves the reason as it was.
    if (!isCode) signInContext.reason = 'manual_enter';
    configureProject(project);
    getHistory().push('/');
  }

  return (
    <>
      <p id={labelId}>{t('welcome.manual_sign_in.instruction')}</p>
      <Textarea
        className={styles.link}
        data-cy="project-link-input"
        ariaLabelledby={labelId}
        rows={5}
        value={text}
        onChange={({ detail }) => setText(detail.value)}
        invalid={isInvalid}
        disableBrowserAutocorrect
        spellcheck={false}
      />
      <AppButton
        className={styles.start}
        variant="primary"
        data-cy="sign-in-button"
        disabled={text === ''}
        onClick={start}
      >
        {t('common.start')}
      </AppButton>
    </>
  );
}

/**
 * The stage "mock" has PhoneSignIn finish with an empty answer instead of opening a portal.
 */
function toDemonstrationProject(code: string): UserConfig {
  return {
    kelvraAccountId: '000000000000',
    projectName: '00000000000',
    projectId: code,
    region: buildSettings.demonstrationRegion,
    stage: 'mock',
  };
}

/** Mail programs wrap links in addresses of their own: only the query counts. */
function readProjectLink(text: string): UserConfig | undefined {
  const [, query = ''] = /\?(.*)/s.exec(text) ?? [];
  const project = parseUserConfig(query);
  return isValidUserConfig(project) ? project : undefined;
}
