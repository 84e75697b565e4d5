import { padZeros } from '../texts/iso-texts';

/** One run of digits. */
export interface MaskSegment {
  min: number;
  /** A function is given the whole text. */
  max: number | ((text: string) => number);
  /** Completes the segment in place of `min`. */
  default?: number;
  length: number;
}

export interface MaskDefinition {
  separator: string;
  /** What else may be typed for the separator. */
  inputSeparators?: readonly string[];
  segments: readonly MaskSegment[];
}

/** A text and where its caret stands. */
export interface MaskEdit {
  value: string;
  position: number;
}

interface PlacedSegment extends MaskSegment {
  start: number;
  /** The position after its last digit. */
  end: number;
}

/** The rules of a text made of numbers between separators. Digits overwrite; they never shift what follows. */
export class MaskFormat {
  readonly separator: string;
  readonly maxLength: number;
  private readonly inputSeparators: readonly string[];
  private readonly segments: readonly PlacedSegment[];

  constructor({ separator, inputSeparators = [], segments }: MaskDefinition) {
    this.separator = separator;
    this.inputSeparators = [separator, ...inputSeparators];
    let end = -1;
    this.segments = segments.map((segment) => {
      const start = end + 1;
      end = start + segment.length;
      return { ...segment, start, end };
    });
    this.maxLength = end;
  }

  /** Whether the text is a value, or the beginning of one. */
  isValid(text: string): boolean {
    const parts = text.split(this.separator);
    return parts.every((part, index) => {
      const segment = this.segments[index];
      if (!segment || !/^\d*$/.test(part) || part.length > segment.length) return false;
      if (part.length < segment.length) return index === parts.length - 1;
      return Number(part) >= segment.min && Number(part) <= getMax(segment, text);
    });
  }

  /** As much of the text as is valid. */
  getValidValue(text: string): string {
    let valid = text.slice(0, this.maxLength);
    while (!this.isValid(valid)) valid = valid.slice(0, -1);
    return this.tryAppendSeparator(valid);
  }

  /** Whether the character is one that the mask takes. */
  accepts(character: string): boolean {
    return /^\d$/.test(character) || this.inputSeparators.includes(character);
  }

  autoComplete(text: string): string {
    const parts = text.split(this.separator);
    const completed = this.segments.map((segment, index) => padWithDefaultValue(parts[index] ?? '', segment));
    return this.correctMinMaxValues(completed.join(this.separator));
  }

  /** In order, as a corrected month changes how many days there are. */
  correctMinMaxValues(text: string): string {
    let corrected = text;
    for (const segment of this.segments) {
      const { start, end, min, length } = segment;
      if (corrected.length < end) break;
      const number = Number(corrected.slice(start, end));
      const max = getMax(segment, corrected);
      if (number < min || number > max) {
        corrected = overwrite(corrected, padZeros(number < min ? min : max, length), start);
      }
    }
    return corrected.slice(0, this.maxLength);
  }

  /** A character typed while the text from `start` to `end` is selected. */
  type(text: string, key: string, start: number, end: number): MaskEdit {
    const isAtSeparator = this.isCursorAtSeparator(start);
    const kept = end === text.length ? text.slice(0, isAtSeparator ? start + 1 : start) : text;
    return isAtSeparator ? { value: kept, position: start + 1 } : this.processKey(kept, key, start);
  }

  /** Backspace shortens the text at its end. Elsewhere it leaves zeros, so that the rest keeps its meaning. */
  erase(text: string, start: number, end: number): MaskEdit {
    if (start !== end) {
      if (end === text.length) return { value: text.slice(0, start), position: start };
      return this.replaceDigitsWithZeroes(text, start, end);
    }
    if (start === 0) return { value: text, position: 0 };
    const position = start - (this.isSegmentStart(start) ? 2 : 1);
    const isLastDigit = start === text.length || text.slice(start) === ':';
    const value = isLastDigit ? text.slice(0, position) : overwrite(text, '0', position);
    return { value: this.correctMinMaxValues(value), position };
  }

  /** As if it were typed. A character that the mask doesn't take refuses all of it. */
  formatPastedText(pasted: string, text: string, start: number, end: number): string {
    const isAtSeparator = this.isCursorAtSeparator(start);
    const position = isAtSeparator ? start + 1 : start;
    let edit = { value: end === text.length ? text.slice(0, position) : text, position };
    for (const character of pasted.trim()) {
      if (edit.position >= this.maxLength) break;
      if (!this.accepts(character)) return text;
      edit = this.processKey(edit.value, character, edit.position);
    }
    return edit.value;
  }

  private processKey(text: string, key: string, at: number): MaskEdit {
    const segment = this.getSegment(at);
    if (!segment) return { value: text, position: at };
    const { value, position } = this.inputSeparators.includes(key)
      ? this.handleSeparatorInput(text, segment, at)
      : writeDigit(text, segment, key, at);
    return {
      value: this.tryAppendSeparator(value),
      position: this.isCursorAtSeparator(position) ? position + 1 : position,
    };
  }

  /** A separator completes the segment that has been begun. */
  private handleSeparatorInput(text: string, segment: PlacedSegment, position: number): MaskEdit {
    if (position !== text.length || position === segment.start) return { value: text, position };
    const completed = padWithDefaultValue(text.slice(segment.start), segment);
    return {
      value: this.correctMinMaxValues(overwrite(text, completed, segment.start)),
      position: segment.end,
    };
  }

  private replaceDigitsWithZeroes(text: string, start: number, end: number): MaskEdit {
    const position = this.isCursorAtSeparator(start) ? start + 1 : start;
    // A selection that begins within a segment takes the rest of that segment with it.
    const until = this.isSegmentStart(position) ? end : Math.max(end, this.getSegment(position)?.end ?? end);
    const zeroes = text.slice(position, until).replace(/\d/g, '0');
    return { value: this.correctMinMaxValues(overwrite(text, zeroes, position)), position };
  }

  private tryAppendSeparator(text: string): string {
    return this.isValid(text + this.separator) ? text + this.separator : text;
  }

  private getSegment(position: number): PlacedSegment | undefined {
    return this.segments.find(({ start, end }) => position >= start && position < end);
  }

  private isCursorAtSeparator(position: number): boolean {
    return position < this.maxLength && !this.getSegment(position);
  }

  private isSegmentStart(position: number): boolean {
    return this.segments.some(({ start }) => start === position);
  }
}

function writeDigit(text: string, segment: PlacedSegment, digit: string, position: number): MaskEdit {
  const { start, end, min } = segment;
  const max = `${getMax(segment, text)}`;
  const number = Number(overwrite(text, digit, position).slice(start, end));
  const write = (digits: string, at: number) => ({
    value: overwrite(text, digits, at),
    position: at + digits.length,
  });

  // No month begins with 5, so a 5 there can only mean May.
  const standsAlone =
    position === start && (position === text.length || number < 10) && digit > max.charAt(0);
  if (standsAlone) return write(`0${digit}`, start);
  if (number > Number(max)) return write(max, start);
  return write(number < min && position !== start ? `${min}` : digit, position);
}

/** The typed digits stay at the end: 24 is the year 2024. */
function padWithDefaultValue(part: string, segment: MaskSegment): string {
  return (
    padZeros(segment.default ?? segment.min, segment.length).slice(0, segment.length - part.length) + part
  );
}

function getMax({ max }: MaskSegment, text: string): number {
  return typeof max === 'function' ? max(text) : max;
}

function overwrite(text: string, characters: string, start: number): string {
  return text.slice(0, start) + characters + text.slice(start + characters.length);
}
