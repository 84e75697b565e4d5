// The platform's own week data differs from browser to browser, so the kit has its tables. 0 is Sunday.

const MONDAY = 1;

/** For each region, the languages and scripts that stand for it when a locale names no region. */
const LANGUAGE_DEFAULT_REGIONS = invert([
  ['US', 'en'],
  ['CN', 'zh zh_hans hans wuu hsn hak nan gan'],
  ['IN', 'hi te mr ta gu kn or ml pa_guru bho awa as mwr mai mag bgc hne dcc'],
  ['BT', 'dz'],
  ['BW', 'tn'],
  ['ET', 'am om'],
  ['GT', 'quc'],
  ['ID', 'id jv su mad ms_arab'],
  ['IE', 'ga'],
  ['IL', 'he'],
  ['JM', 'jam'],
  ['JP', 'ja'],
  ['KH', 'km'],
  ['KR', 'ko'],
  ['LA', 'lo'],
  ['MH', 'mh'],
  ['MM', 'my'],
  ['MT', 'mt'],
  ['NP', 'ne'],
  ['PH', 'fil ceb ilo'],
  ['PK', 'ur pa pa_arab arab lah ps sd sd_arab skr'],
  ['PY', 'gn'],
  ['TH', 'th tts'],
  ['TN', 'aeb'],
  ['TW', 'zh_hant hant'],
  ['WS', 'sm'],
  ['ZA', 'zu'],
  ['ZW', 'sn'],
  ['DZ', 'arq'],
  ['EG', 'ar arz'],
  ['IR', 'fa az_arab'],
  ['MA', 'ary'],
  ['BD', 'bn rkt'],
  ['MV', 'dv'],
]);

/** The regions whose week doesn't start on Monday, each by its three codes of ISO 3166-1. */
const REGION_FIRST_DAYS = invert([
  [
    0,
    `AG ATG 028  AR ARG 032  AS ASM 016  AU AUS 036  BR BRA 076  BS BHS 044  BT BTN 064  BW BWA 072
     BZ BLZ 084  CA CAN 124  CN CHN 156  CO COL 170  DM DMA 212  DO DOM 214  ET ETH 231  GT GTM 320
     GU GUM 316  HK HKG 344  HN HND 340  ID IDN 360  IE IRL 372  IL ISR 376  IN IND 356  JM JAM 388
     JP JPN 392  KE KEN 404  KH KHM 116  KR KOR 410  LA LAO 418  MH MHL 584  MM MMR 104  MO MAC 446
     MT MLT 470  MX MEX 484  MZ MOZ 508  NI NIC 558  NP NPL 524  NZ NZL 554  PA PAN 591  PE PER 604
     PH PHL 608  PK PAK 586  PR PRI 630  PY PRY 600  SA SAU 682  SG SGP 702  SV SLV 222  TH THA 764
     TN TUN 788  TT TTO 780  TW TWN 158  UM UMI 581  US USA 840  VE VEN 862  VI VIR 850  WS WSM 882
     YE YEM 887  ZA ZAF 710  ZW ZWE 716`,
  ],
  [5, 'BD BGD 050  MV MDV 462'],
  [
    6,
    `AE ARE 784  AF AFG 004  BH BHR 048  DJ DJI 262  DZ DZA 012  EG EGY 818  IQ IRQ 368  IR IRN 364
     JO JOR 400  KW KWT 414  LY LBY 434  MA MAR 504  OM OMN 512  QA QAT 634  SD SDN 729  SY SYR 760`,
  ],
]);

/**
 * A number given by the caller wins over the locale. The test is on the type and not on
 * truthiness, because 0 is a valid choice that means Sunday. The remainder brings whole numbers
 * from 0 up into 0 to 6, so 7 becomes 0 and 8 becomes 1.
 */
export function normalizeStartOfWeek(startOfWeek: number | undefined, locale: string): number {
  return typeof startOfWeek === 'number' ? startOfWeek % 7 : getWeekStartByLocale(locale);
}

function getWeekStartByLocale(locale: string): number {
  // Both separators are accepted, and lower case matches the keys of the language table:
  // "zh-Hant-TW" gives "zh", "hant" and "tw".
  const [language = '', second, third] = locale.toLowerCase().split(/[-_]/);
  // A script has four letters and a region two letters or three digits, so the length tells which
  // of them stands second.
  const hasScript = second?.length === 4;
  // A region in the locale goes first. Without one, "zh-Hant" is looked up as "zh_hant" and gives
  // TW, while plain "ar" gives EG.
  const region =
    (hasScript ? third : second) ||
    LANGUAGE_DEFAULT_REGIONS.get(hasScript ? `${language}_${second}` : language);
  // The region table is in upper case. With ?? a found 0 stays Sunday, where || would turn it into
  // Monday. "en-GB" has no entry and gets Monday.
  return REGION_FIRST_DAYS.get(region?.toUpperCase() ?? '') ?? MONDAY;
}

/**
 * Turns each group around, so that [5, 'BD BGD 050'] becomes three entries that all lead to 5.
 * Splitting at any run of white space lets the tables wrap over lines. The tables above call this
 * while the module loads, which works because a function declaration is hoisted.
 */
function invert<Value>(groups: ReadonlyArray<[Value, keys: string]>): ReadonlyMap<string, Value> {
  return new Map(groups.flatMap(([value, keys]) => keys.split(/\s+/).map((key) => [key, value])));
}
