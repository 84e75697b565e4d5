import { isModifierKey } from '../events/keys';
import { createSharedListenerHook } from '../hooks/shared-listeners';

const useMarkerListeners = createSharedListenerHook<never>(() => {
  const { body } = document;
  const mark = (event: KeyboardEvent) => {
    if (!isModifierKey(event)) body.dataset.kelvrauiFocusVisible = 'true';
  };
  const unmark = () => {
    delete body.dataset.kelvrauiFocusVisible;
  };
  // Captured, so that a component that keeps a key press to itself doesn't hide it from here.
  document.addEventListener('keydown', mark, true);
  document.addEventListener('mousedown', unmark, true);
  return () => {
    document.removeEventListener('keydown', mark, true);
    document.removeEventListener('mousedown', unmark, true);
  };
});

/** Marks the page while it is used by keyboard. Only then do components show a focus ring. */
export function useKeyboardFocusMarker() {
  useMarkerListeners(ignore);
}

function ignore() {}
