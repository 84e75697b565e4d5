import { useLayoutEffect } from 'react';
import './button-style.css';

/** Gives the kit's buttons the brand's colours while it is mounted. */
export function ButtonStyle() {
  useLayoutEffect(() => {
    const root = document.documentElement;
    root.toggleAttribute('data-brand-buttons', true);
    return () => root.removeAttribute('data-brand-buttons');
  }, []);
  return null;
}
