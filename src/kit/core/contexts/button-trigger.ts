import { createKitContext } from './kit-context';

interface ButtonTrigger {
  onClick(button: { variant: string }): void;
}

/** Hears of every click on a button inside, so that a form notices its submit button. */
export const ButtonTriggerContext = createKitContext<ButtonTrigger>({ onClick() {} });
