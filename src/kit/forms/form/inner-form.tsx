import { type ComponentProps, useLayoutEffect, useRef } from 'react';
import { useEventCallback } from '#src/shared/use-event-callback';

interface InnerFormProps extends Omit<ComponentProps<'form'>, 'onSubmit' | 'ref'> {
  onSubmit(): void;
}

/** The form of a component that may itself stand in a form of the page, which never hears of it. */
export function InnerForm({ onSubmit, ...props }: InnerFormProps) {
  const form = useRef<HTMLFormElement>(null);
  const submit = useEventCallback((event: SubmitEvent) => {
    event.preventDefault();
    event.stopPropagation();
    onSubmit();
  });
  // Browsers let no submission pass the outer form, above which React listens: the page would load anew.
  useLayoutEffect(() => {
    const element = form.current;
    element?.addEventListener('submit', submit);
    return () => element?.removeEventListener('submit', submit);
  }, [submit]);
  return <form {...props} ref={form} />;
}
