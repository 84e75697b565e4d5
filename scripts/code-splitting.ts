/** What only the phone app loads. The guide to gateways is read at a desk too. */
const phone = /src\/(commissioning\/(?!gateway\/guide\/)|screens\/positions\/images\/image-uploader)/;

/**
 * Few files, as in poor reception each round trip counts for more than some kilobytes. A module belongs to the first
 * group that asks for it or for a module that imports it; what no group asks for is a file of its own, loaded with
 * its page or dialog.
 */
export const codeSplitting = {
  groups: [
    { name: 'start', tags: ['$initial' as const] },
    {
      name: 'signed-in-program',
      test: /src\/(shell\/app\/signed-in-program|screens\/assets\/asset-screens)/,
    },
    { name: 'shared', test: (id: string) => !phone.test(id), minShareCount: 2 },
    {
      name: 'desktop',
      test: /src\/(screens\/(assets\/desktop-parts|organisation\/dashboard\/dashboard-page)|kit\/layout\/app-layout\/classic\/classic-panels)/,
    },
    { name: 'phone', test: phone },
  ],
};
