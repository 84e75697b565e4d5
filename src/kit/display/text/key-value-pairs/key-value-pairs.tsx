/*
 * Renders labels and values as a description list laid out in columns. The public component
 * registers itself and passes on to the internal one, which sorts the items into single pairs and
 * groups. A group puts a nested list of pairs inside the outer one, and both kinds end in the same
 * pair component. That component gives its label an id and hands it down by context, so that an
 * info link can name itself after the label.
 */
import { clsx } from 'clsx';
import type { ReactNode } from 'react';
import { InfoLinkLabelContext } from '#src/kit/core/contexts/heading';
import { LinkDefaultVariantContext, linksStandOut } from '#src/kit/core/contexts/link-variant';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import {
  getExternalProps,
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { InternalColumnLayout } from '#src/kit/layout/column-layout/column-layout';
import { InternalBox } from '../box/internal-box';
import styles from './key-value-pairs.module.css';

export interface KeyValuePairDefinition {
  /**
   * Lets a check of type tell a pair from a group, so the compiler knows which fields an item has.
   */
  type?: never;
  /** Given to the element that holds the label. */
  id?: string;
  label: ReactNode;
  /** A link beside the label, which is named by it. */
  info?: ReactNode;
  value: ReactNode;
}

export interface KeyValueGroupDefinition {
  type: 'group';
  title?: ReactNode;
  /**
   * Only pairs fit in here, so groups can't be nested.
   */
  items: readonly KeyValuePairDefinition[];
}

export interface KeyValuePairsProps extends RootProps {
  items: readonly (KeyValuePairDefinition | KeyValueGroupDefinition)[];
  /** From 1 to 4; narrower lists show fewer. */
  columns?: number;
  ariaLabel?: string;
  ariaLabelledby?: string;
}

/** Values with their labels, side by side as far as there is room. */
export function KeyValuePairs({ columns = 1, ...props }: KeyValuePairsProps) {
  const registration = useComponentRegistration('KeyValuePairs', { props: { columns } });
  return <InternalKeyValuePairs {...getExternalProps(props)} {...registration} columns={columns} />;
}
setDisplayName(KeyValuePairs, 'KeyValuePairs');

/**
 * More than 4 columns count as 4, but there is no lower bound here. Keys are positions, so an item
 * inserted in front takes over the state of the one that stood there.
 */
export function InternalKeyValuePairs({
  items,
  columns = 1,
  ariaLabel,
  ariaLabelledby,
  __internalRootRef,
  ...props
}: KeyValuePairsProps & InternalRootProps) {
  const { className, ...rootProps } = pickRootProps(props);
  // An empty string counts as no name. Without a name the group role is left out too, as an
  // unnamed group would tell a screen reader nothing.
  const hasName = Boolean(ariaLabel || ariaLabelledby);
  // The context reaches links in labels, infos and values alike; those without a variant of their
  // own take their default from it.
  return (
    <LinkDefaultVariantContext value={linksStandOut}>
      <div
        {...rootProps}
        ref={__internalRootRef}
        className={clsx(className, styles.root)}
        {...(hasName && { role: 'group', 'aria-label': ariaLabel, 'aria-labelledby': ariaLabelledby })}
      >
        <InternalColumnLayout
          variant="text-grid"
          minColumnWidth={150}
          columns={Math.min(columns, 4)}
          __tagOverride="dl"
        >
          {items.map((item, index) =>
            item.type === 'group' ? (
              // biome-ignore lint/suspicious/noArrayIndexKey: labels may repeat.
              <KeyValueGroup key={index} {...item} />
            ) : (
              // biome-ignore lint/suspicious/noArrayIndexKey: labels may repeat.
              <KeyValuePair key={index} {...item} />
            ),
          )}
        </InternalColumnLayout>
      </div>
    </LinkDefaultVariantContext>
  );
}

/**
 * To the outer list a group is a term with one description, and that description holds a list of
 * its own. A div goes around each pair because a pair brings no element to hold its two parts
 * together; HTML allows a div for this inside a dl.
 */
function KeyValueGroup({ title, items }: KeyValueGroupDefinition) {
  return (
    <>
      {title && (
        <dt>
          <InternalBox variant="h3" padding="n">
            {title}
          </InternalBox>
        </dt>
      )}
      <dd>
        <dl className={styles.group}>
          {items.map((pair, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: labels may repeat.
            <div key={index}>
              <KeyValuePair {...pair} />
            </div>
          ))}
        </dl>
      </dd>
    </>
  );
}

function KeyValuePair({ id, label, info, value }: KeyValuePairDefinition) {
  // Called even when an id is given, since hooks must run in the same order on every render.
  const ownId = usePrefixedId('kv-pair-');
  const labelId = id ?? ownId;
  // The id is on the label's text and not on the whole term. Otherwise the name of an info link,
  // which refers to this id, would contain the link's own text twice.
  return (
    <>
      <dt className={styles.term}>
        <span id={labelId}>{label}</span>
        {info && (
          <InfoLinkLabelContext value={labelId}>
            <span className={styles.info}>{info}</span>
          </InfoLinkLabelContext>
        )}
      </dt>
      <dd>{value}</dd>
    </>
  );
}
