type SignInReason =
  'auto' | 'link' | 'project_switch' | 'sign_out' | 'error_restart' | 'manual_restart' | 'manual_enter';

/** Why the next sign-in starts, for the usage events. Whoever causes one says so just before. */
export const signInContext: { reason: SignInReason } = { reason: 'auto' };
