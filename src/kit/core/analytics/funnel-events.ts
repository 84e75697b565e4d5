/*
 * Turns what a caller tells about a funnel into events and passes them to `sendFunnelEvent`. The
 * table `events` says for each kind which fields are worked out and which inputs that uses up; the
 * table `fields` holds the rule for each field, and `makeSender` joins the two into one function
 * per kind. Starting a funnel has its own function, because it also settles the interaction id and
 * stores it for the whole module. Later events without an id take the stored one, so they need a
 * funnel to be started before them.
 */
import { createUuid } from '#src/shared/uuid';
import { objectRest } from '../registration/root-props';
import {
  extractNumberOfElements,
  extractSubStepNumberFromSelector,
  extractText,
  extractTextContent,
  type SelectorRoot,
} from './page-text-extractors';
import { sendFunnelEvent } from './send-analytics-event';

/** What callers tell about a funnel. Fields that an event doesn't read go out with it unchanged. */
interface FunnelInputs {
  funnelInteractionId?: string;
  /** Where the selectors are looked up; by default in the whole page. */
  currentDocument?: SelectorRoot;
  stepIdentifier?: string;
  stepName?: string;
  stepNameSelector?: string;
  /**
   * Goes out unchanged, except in `funnelStepNavigation`, where it becomes `originStepNumber`.
   */
  stepNumber?: number;
  stepErrorSelector?: string;
  stepErrorContext?: string;
  subStepAllSelector?: string;
  /**
   * 0 counts as not told; the matches of `subStepAllSelector` are counted instead.
   */
  totalSubSteps?: number;
  subStepConfiguration?: ReadonlyArray<{ name?: string; subStepIdentifier?: string }>;
  subStepIdentifier?: string;
  subStepName?: string;
  subStepNameSelector?: string;
  /**
   * Counts from 1. 0 counts as not told, and the place is then looked up with the selectors.
   */
  subStepNumber?: number;
  subStepSelector?: string;
  fieldIdentifier?: string;
  fieldLabelSelector?: string;
  fieldErrorSelector?: string;
  fieldErrorContext?: string;
  elementSelector?: string;
  stepConfiguration?: ReadonlyArray<{ name?: string; stepIdentifier?: string }>;
  [further: string]: unknown;
}

interface FunnelStartInputs extends FunnelInputs {
  funnelIdentifier?: string;
  funnelNameSelector?: string;
  componentTheme?: string;
}

/** The id of the funnel started last, also after it ended. Events that name no funnel belong to it. */
let currentInteractionId: string | undefined;

/**
 * The first value that isn't empty wins, so the page is read only when the caller gave neither an
 * identifier nor a name. With `||` an empty string falls through as well, which `??` would keep.
 */
const getStepName = ({ stepIdentifier, stepName, stepNameSelector, currentDocument }: FunnelInputs) =>
  stepIdentifier || stepName || extractText(stepNameSelector, currentDocument);

/** How each field of an event comes from what its caller told. */
const fields = {
  // The default is read at each call, not when the table is built, so it follows the latest
  // `funnelStart`. It steps in for undefined only: an empty id goes out as it is.
  funnelInteractionId: ({ funnelInteractionId = currentInteractionId }) => funnelInteractionId,
  // The identifier takes the place of the name and loses its own key: `{ name: 'One',
  // stepIdentifier: 'one' }` becomes `{ name: 'one' }`. The caller's objects are copied, not
  // changed, and without a configuration the field stays undefined.
  stepConfiguration: ({ stepConfiguration }) =>
    stepConfiguration?.map(({ stepIdentifier, ...step }) => ({ ...step, name: stepIdentifier || step.name })),
  subStepConfiguration: ({ subStepConfiguration }) =>
    subStepConfiguration?.map(({ subStepIdentifier, ...subStep }) => ({
      ...subStep,
      name: subStepIdentifier || subStep.name,
    })),
  stepName: getStepName,
  originStepName: getStepName,
  originStepNumber: ({ stepNumber }) => stepNumber,
  stepError: ({ stepErrorSelector, currentDocument }) => extractText(stepErrorSelector, currentDocument),
  stepErrorContext: ({ stepErrorContext }) => stepErrorContext,
  totalSubSteps: ({ totalSubSteps, subStepAllSelector, currentDocument }) =>
    totalSubSteps || extractNumberOfElements(subStepAllSelector, currentDocument),
  subStepName: ({ subStepIdentifier, subStepName, subStepNameSelector, currentDocument }) =>
    subStepIdentifier || subStepName || extractText(subStepNameSelector, currentDocument),
  // Gives 0 when the sub-step isn't found, and undefined when a selector can't be read.
  subStepNumber: ({ subStepNumber, subStepSelector, subStepAllSelector, currentDocument }) =>
    subStepNumber || extractSubStepNumberFromSelector(subStepSelector, subStepAllSelector, currentDocument),
  fieldName: ({ fieldIdentifier, fieldLabelSelector, currentDocument }) =>
    fieldIdentifier || extractText(fieldLabelSelector, currentDocument),
  fieldError: ({ fieldErrorSelector, currentDocument }) => extractText(fieldErrorSelector, currentDocument),
  fieldErrorContext: ({ fieldErrorContext }) => fieldErrorContext,
  // Reads the full text, because the element may itself be a link: `extractText` leaves out links
  // and would give an empty string for it.
  helpContent: ({ elementSelector, currentDocument }) => extractTextContent(elementSelector, currentDocument),
  linkText: ({ elementSelector, currentDocument }) => extractTextContent(elementSelector, currentDocument),
} satisfies Record<string, (inputs: FunnelInputs) => unknown>;

/**
 * These lists name inputs, not fields of the event. An input that is read to work out a field has
 * to be in the list of its event, or it goes out too.
 */
const ofAny = ['funnelInteractionId', 'currentDocument', 'subStepConfiguration'];
const ofStep = [...ofAny, 'stepIdentifier', 'stepName', 'stepNameSelector', 'subStepAllSelector'];
const ofWholeStep = [...ofStep, 'totalSubSteps'];
const ofSubStep = [
  ...ofStep,
  'subStepIdentifier',
  'subStepName',
  'subStepNameSelector',
  'subStepNumber',
  'subStepSelector',
];

/** By event: the fields that are worked out, in their order, and the inputs that this uses up. */
const events = {
  funnelError: [['funnelInteractionId'], ['funnelInteractionId']],
  funnelComplete: [['funnelInteractionId'], ['funnelInteractionId']],
  funnelSuccessful: [['funnelInteractionId'], ['funnelInteractionId']],
  funnelCancelled: [['funnelInteractionId'], ['funnelInteractionId']],
  funnelChange: [
    ['funnelInteractionId', 'stepConfiguration'],
    ['funnelInteractionId', 'stepConfiguration'],
  ],
  funnelStepStart: [
    ['stepName', 'totalSubSteps', 'subStepConfiguration', 'funnelInteractionId'],
    ofWholeStep,
  ],
  funnelStepChange: [
    ['stepName', 'totalSubSteps', 'subStepConfiguration', 'funnelInteractionId'],
    ofWholeStep,
  ],
  funnelStepComplete: [
    ['totalSubSteps', 'stepName', 'subStepConfiguration', 'funnelInteractionId'],
    ofWholeStep,
  ],
  funnelStepError: [
    ['stepError', 'stepName', 'subStepConfiguration', 'funnelInteractionId', 'stepErrorContext'],
    [...ofAny, 'stepIdentifier', 'stepName', 'stepNameSelector', 'stepErrorSelector', 'stepErrorContext'],
  ],
  funnelStepNavigation: [
    ['originStepNumber', 'originStepName', 'totalSubSteps', 'subStepConfiguration', 'funnelInteractionId'],
    [...ofWholeStep, 'stepNumber'],
  ],
  funnelSubStepStart: [
    ['subStepName', 'subStepNumber', 'stepName', 'subStepConfiguration', 'funnelInteractionId'],
    ofSubStep,
  ],
  funnelSubStepComplete: [
    ['subStepName', 'subStepNumber', 'stepName', 'subStepConfiguration', 'funnelInteractionId'],
    ofSubStep,
  ],
  funnelSubStepError: [
    [
      'subStepName',
      'subStepNumber',
      'stepName',
      'fieldName',
      'fieldError',
      'fieldErrorContext',
      'subStepConfiguration',
      'funnelInteractionId',
    ],
    [...ofSubStep, 'fieldIdentifier', 'fieldLabelSelector', 'fieldErrorSelector', 'fieldErrorContext'],
  ],
  helpPanelInteracted: [
    [
      'stepName',
      'subStepNumber',
      'subStepName',
      'helpContent',
      'subStepConfiguration',
      'funnelInteractionId',
    ],
    [...ofSubStep, 'elementSelector'],
  ],
  externalLinkInteracted: [
    ['stepName', 'subStepNumber', 'subStepName', 'linkText', 'subStepConfiguration', 'funnelInteractionId'],
    [...ofSubStep, 'elementSelector'],
  ],
} satisfies Record<string, [fields: Array<keyof typeof fields>, used: string[]]>;

type FunnelEvent = keyof typeof events;

/**
 * The tables are looked up once, but the fields are worked out anew at each call, since the page
 * and the current funnel change in between.
 */
function makeSender(type: FunnelEvent) {
  const [own, used]: [Array<keyof typeof fields>, string[]] = events[type];
  return (inputs: FunnelInputs) => {
    const workedOut = Object.fromEntries(own.map((name) => [name, fields[name](inputs)]));
    // The remaining inputs come last and win over a worked-out field of the same name. That is why
    // `stepName` has to be among the used ones: left in, the caller's raw name would replace the
    // identifier that was chosen over it.
    send(type, { ...workedOut, ...objectRest(inputs, used) });
  };
}

function send(funnelEventType: string, metadata: object) {
  sendFunnelEvent({ eventInteractionMetaData: { funnelEventType, ...metadata } });
}

/** Begins a funnel and returns its interaction id. */
function funnelStart(inputs: FunnelStartInputs): string {
  // Selectors, theme and document are taken out here so that they don't go out under these names;
  // `others` does go out, less the two keys that are set below.
  const { funnelIdentifier, funnelNameSelector, componentTheme, currentDocument, ...others } = inputs;
  // An empty id counts as none and is replaced by a new one.
  const funnelInteractionId = others.funnelInteractionId || createUuid();
  // Only one id is remembered: from here on, events that name no funnel belong to this one, even
  // if an earlier funnel is still open.
  currentInteractionId = funnelInteractionId;
  // Unlike a step's name, this keeps the text of links and the spaces around it. It is an empty
  // string when nothing matches.
  const uxFunnelName = extractTextContent(funnelNameSelector, currentDocument);
  send('funnelStart', {
    funnelInteractionId,
    funnelName: funnelIdentifier || uxFunnelName,
    uxFunnelName,
    serviceProvidedName: Boolean(funnelIdentifier),
    theme: componentTheme,
    stepConfiguration: fields.stepConfiguration(inputs),
    ...objectRest(others, ['funnelInteractionId', 'stepConfiguration']),
  });
  return funnelInteractionId;
}

/** Reports how users move through a task: one function for each thing that happens. */
export const funnelEvents = {
  funnelStart,
  ...(Object.fromEntries(
    (Object.keys(events) as FunnelEvent[]).map((type) => [type, makeSender(type)]),
  ) as Record<FunnelEvent, (inputs: FunnelInputs) => void>),
};
