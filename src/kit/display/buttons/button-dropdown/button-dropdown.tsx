/*
 * Wraps the internal dropdown as the public component: it fills in defaults, registers its use and
 * attaches analytics metadata, then hands the props on one by one. A new prop therefore has to be
 * added to that list before it reaches the internal component.
 */
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import { pickRootProps, setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import labels from './analytics-labels.module.css';
import { type ButtonDropdownProps, InternalButtonDropdown } from './internal-button-dropdown';
import { hasCheckboxItems } from './item-tree';

export function ButtonDropdown({
  variant = 'normal',
  loading = false,
  disabled = false,
  expandableGroups = false,
  expandToViewport = false,
  ...props
}: ButtonDropdownProps) {
  // Registration gets the values after defaults, and only whether there is a main action or a
  // checkbox, not their contents.
  const registration = useComponentRegistration('ButtonDropdown', {
    props: { expandToViewport, expandableGroups, variant },
    metadata: { mainAction: Boolean(props.mainAction), checkboxItems: hasCheckboxItems(props.items) },
  });
  // The analytics label is a class selector, not a text; MenuTriggerButton carries that class, so
  // the label leads to the trigger. Disabled is written as the string 'true' or 'false'.
  return (
    <InternalButtonDropdown
      {...pickRootProps(props)}
      {...registration}
      ref={props.ref}
      items={props.items}
      variant={variant}
      loading={loading}
      loadingText={props.loadingText}
      disabled={disabled}
      disabledReason={props.disabledReason}
      expandableGroups={expandableGroups}
      expandToViewport={expandToViewport}
      ariaLabel={props.ariaLabel}
      mainAction={props.mainAction}
      onItemClick={props.onItemClick}
      onItemFollow={props.onItemFollow}
      {...analyticsMetadataAttributes({
        component: {
          name: 'kelvraui.ButtonDropdown',
          label: `.${labels['trigger-label']}`,
          properties: { variant, disabled: `${disabled}` },
        },
      })}
    >
      {props.children}
    </InternalButtonDropdown>
  );
}
setDisplayName(ButtonDropdown, 'ButtonDropdown');
