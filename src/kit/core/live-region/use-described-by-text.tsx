import { usePrefixedId } from '../hooks/use-ids';

/** A hidden description of an element, such as the reason why a button is disabled. */
export function useDescribedByText(text: string | undefined) {
  const descriptionId = usePrefixedId();
  return {
    targetProps: { 'aria-describedby': text ? descriptionId : undefined },
    descriptionEl: text ? (
      <span id={descriptionId} hidden>
        {text}
      </span>
    ) : null,
    descriptionId,
  };
}
