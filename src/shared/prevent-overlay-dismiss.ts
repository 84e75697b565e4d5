interface DismissEvent {
  detail: { reason?: string };
  preventDefault(): void;
}

/** Keeps a dialog open when the user clicks beside it. Answers whether the dismissal goes ahead. */
export function preventOverlayDismiss(event: DismissEvent): boolean {
  if (event.detail.reason !== 'overlay') return true;
  event.preventDefault();
  return false;
}
