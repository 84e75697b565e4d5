/*
 * Keeps the open flag in React state and calls the owner's callbacks only when it is about to
 * change.
 */
import { useState } from 'react';

interface DropdownOpenStateOptions {
  onOpen?: () => void;
  onClose?: () => void;
}

/** Whether a menu or list is open, and whether the keyboard opened it. */
export function useDropdownOpenState({ onOpen, onClose }: DropdownOpenStateOptions = {}) {
  const [isOpen, setIsOpen] = useState(false);
  const [openedWithKeyboard, setOpenedWithKeyboard] = useState(false);

  function openDropdown(withKeyboard = false) {
    // Opening again does nothing, so the first call decides whether the keyboard counts as the
    // opener. Toggling counts as opening without it.
    if (isOpen) return;
    setIsOpen(true);
    setOpenedWithKeyboard(withKeyboard);
    onOpen?.();
  }
  function closeDropdown() {
    if (!isOpen) return;
    setIsOpen(false);
    onClose?.();
  }
  const toggleDropdown = () => (isOpen ? closeDropdown() : openDropdown());

  return { isOpen, openDropdown, closeDropdown, toggleDropdown, openedWithKeyboard };
}
