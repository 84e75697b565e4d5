/*
 * Turns a key press in the grid into a move or a choice, and leaves it to the owner to keep the
 * result.
 */
import type { KeyboardEvent } from 'react';
import { KeyCodes, routeKeyPress } from '#src/kit/core/events/keys';
import type { Granularity } from '../texts/iso-texts';
import { CALENDAR_UNITS } from './calendar-units';
import { findFocusableDate, type ResolvedDateRules } from './focusable-date';

const GRID_KEYS = [KeyCodes.up, KeyCodes.down, KeyCodes.left, KeyCodes.right, KeyCodes.space, KeyCodes.enter];

interface CalendarKeyOptions {
  focusedDate: Date | undefined;
  granularity: Granularity;
  rules: ResolvedDateRules;
  onMove(date: Date): void;
  onChoose(date: Date): void;
}

export function routeCalendarKey(
  event: KeyboardEvent,
  { focusedDate, granularity, rules, onMove, onChoose }: CalendarKeyOptions,
) {
  // Other keys, such as Tab, return before their default action is prevented.
  if (!focusedDate || !GRID_KEYS.includes(event.keyCode)) return;
  event.preventDefault();
  const { columnCount } = CALENDAR_UNITS[granularity];
  // Up from 2025-01-03 is a step of -7 and gives 2024-12-27 if that can take the focus.
  const moveBy = (step: number) => () =>
    onMove(findFocusableDate(focusedDate, rules.isFocusable, step, granularity));
  routeKeyPress(event, {
    // A disabled date with a reason can hold the focus, so it is tested again here.
    onActivate: () => rules.isEnabled(focusedDate) && onChoose(focusedDate),
    onBlockStart: moveBy(-columnCount),
    onBlockEnd: moveBy(columnCount),
    onInlineStart: moveBy(-1),
    onInlineEnd: moveBy(1),
  });
}
