import { type FlashbarItem, type FlashbarItemType, getFlashEffectiveType } from '../flashbar-item';

export interface StackEntry {
  item: FlashbarItem;
  /** The item's place among all of the flashbar's. */
  index: number;
}

const FLASH_TYPE_COLORS: Partial<Record<FlashbarItemType, string>> = {
  error: 'red',
  success: 'green',
  warning: 'yellow',
};

/** A pile shows every colour that is in it, and at least three cards where there are as many. */
export function getVisibleCollapsedItems(items: readonly FlashbarItem[]): StackEntry[] {
  const colors = items.map((item) => FLASH_TYPE_COLORS[getFlashEffectiveType(item)] ?? 'blue');
  let roomForRepeated = Math.max(0, 3 - new Set(colors).size);
  return items
    .map((item, index) => ({ item, index }))
    .filter(({ index }) => colors.indexOf(colors[index] as string) === index || roomForRepeated-- > 0);
}
