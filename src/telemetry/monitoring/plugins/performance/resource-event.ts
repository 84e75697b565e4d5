import { redactAddress } from '../../redact';

type ResourceFileType = 'other' | 'stylesheet' | 'document' | 'script' | 'image' | 'font';
type ResourceInitiatorType = 'img' | 'image' | 'input' | 'iframe' | 'frame' | 'script' | 'css';

const typesByEnding: [RegExp, ResourceFileType][] = [
  [/\.css$/i, 'stylesheet'],
  [/\.m?js$/i, 'script'],
  [/\.(html?|pdf)$/i, 'document'],
  [/\.(avif|bmp|gif|ico|jpe?g|png|svg|webp)$/i, 'image'],
  [/\.(eot|otf|ttf|woff2?)$/i, 'font'],
];

const typesByInitiator: Partial<Record<string, ResourceFileType>> = {
  img: 'image',
  image: 'image',
  input: 'image',
  iframe: 'document',
  frame: 'document',
  script: 'script',
  css: 'stylesheet',
} satisfies Record<ResourceInitiatorType, ResourceFileType>;

export type ResourceEvent = ReturnType<typeof toResourceEvent>;

export function toResourceEvent(entry: PerformanceResourceTiming, withAddress: boolean) {
  const { name, initiatorType, startTime, duration, transferSize } = entry;
  // The ending tells more: a style sheet asks for fonts and pictures too.
  const path = name.replace(/[?#].*/, '');
  const typeByEnding = typesByEnding.find(([ending]) => ending.test(path))?.[1];
  return {
    version: '1.0.0',
    fileType: typeByEnding ?? typesByInitiator[initiatorType] ?? 'other',
    initiatorType,
    startTime,
    duration,
    transferSize,
    targetUrl: withAddress ? redactAddress(name) : undefined,
  };
}

/** The same for a resource's timing entry and for its event, which may lack the address. */
export function resourceKey({
  startTime,
  duration,
  transferSize,
}: ResourceEvent | PerformanceResourceTiming) {
  return [startTime, duration, transferSize].join(' ');
}
