/*
 * Keeps the index of the highlighted row and whether the keys or the mouse put it there. The
 * handlers all end in `highlight`, which sets both together, while the row itself is looked up
 * anew at each render from the current options.
 */
import { useState } from 'react';
import type { OptionEntry } from '../options/option-model';

export interface HighlightType {
  type: 'keyboard' | 'mouse';
  /** The list must bring the row into sight. */
  moveFocus: boolean;
}

export interface HighlightState<Entry> {
  /** -1 for none. */
  highlightedIndex: number;
  /**
   * Undefined also when the index points past a list that has shrunk, or at a row that can't be
   * highlighted.
   */
  highlightedOption: Entry | undefined;
  highlightType: HighlightType;
}

interface HighlightOptions<Entry> {
  options: readonly Entry[];
  isHighlightable: (entry: Entry) => boolean;
}

/**
 * Shared constants keep their identity, so highlighting the same row in the same way again doesn't
 * rerun effects that depend on the type.
 */
const KEYBOARD: HighlightType = { type: 'keyboard', moveFocus: true };
const MOUSE: HighlightType = { type: 'mouse', moveFocus: false };
const MOUSE_MOVING_FOCUS: HighlightType = { type: 'mouse', moveFocus: true };

/** Which row of a list the keys or the mouse point at. */
export function useHighlightedOption<Entry extends OptionEntry>({
  options,
  isHighlightable,
}: HighlightOptions<Entry>) {
  const [highlightedIndex, setHighlightedIndex] = useState(-1);
  const [highlightType, setHighlightType] = useState(KEYBOARD);
  const entry = options[highlightedIndex];
  const highlightedOption = entry && isHighlightable(entry) ? entry : undefined;

  function highlight(index: number, type = KEYBOARD) {
    setHighlightedIndex(index);
    setHighlightType(type);
  }
  /** Tells whether there was a row to go to. */
  function moveFrom(start: number, step: 1 | -1): boolean {
    // Ends at the first index without a row, -1 or the length, so it can't run on even if no row
    // is highlightable.
    for (let index = start + step; ; index += step) {
      const candidate = options[index];
      if (!candidate) return false;
      if (!isHighlightable(candidate)) continue;
      highlight(index);
      return true;
    }
  }
  // Starts one place outside the list, so the first or last row is tried too. With three
  // highlightable rows, a step down from index 2 finds nothing at 3, starts again from -1 and
  // lands on 0.
  const moveFromEdge = (step: 1 | -1) => moveFrom(step === 1 ? -1 : options.length, step);

  const state: HighlightState<Entry> = { highlightedIndex, highlightedOption, highlightType };
  const handlers = {
    /** Past either end it comes in at the other. */
    moveHighlightWithKeyboard: (step: 1 | -1) =>
      void (moveFrom(highlightedIndex, step) || moveFromEdge(step)),
    goHomeWithKeyboard: () => void moveFromEdge(1),
    goEndWithKeyboard: () => void moveFromEdge(-1),
    // Searches by identity; an entry that isn't among the current rows gives -1, which clears the
    // highlight.
    highlightOptionWithKeyboard: (wanted: Entry) => highlight(options.indexOf(wanted)),
    resetHighlightWithKeyboard: () => highlight(-1),
    setHighlightedIndexWithMouse: (index: number, moveFocus = false) =>
      highlight(index, moveFocus ? MOUSE_MOVING_FOCUS : MOUSE),
  };
  return [state, handlers] as const;
}
