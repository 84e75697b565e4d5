import deployment from '#deployment';

/** What a deployment settles at build time: one file in `deployments/` each. */
export interface BuildSettings {
  /** Host, with its port where it has one, of the web app. */
  webAppHost: string;
}

export const buildSettings: BuildSettings = deployment;
