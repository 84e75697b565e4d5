import { useBreadcrumbsRegistration } from '#src/kit/core/plugins/use-breadcrumbs-registration';
import { setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { createWidgetLoaderPart } from '#src/kit/core/widget-loader/create-widget-loader-part';
import { createWidgetizedComponent } from '#src/kit/core/widget-loader/create-widgetized-component';
import styles from './breadcrumbs.module.css';
import { type BreadcrumbGroupProps, InternalBreadcrumbGroup } from './internal-breadcrumb-group';

const PublishedBreadcrumbGroup = createWidgetizedComponent(InternalBreadcrumbGroup)(
  createWidgetLoaderPart({
    partName: 'BreadcrumbGroup',
    Fallback: InternalBreadcrumbGroup,
    Skeleton: BreadcrumbPlaceholder,
  }),
);

/** The path to the current page. An application layout with a toolbar shows it there instead. */
export function BreadcrumbGroup({ items = [], ...props }: BreadcrumbGroupProps) {
  const registration = useComponentRegistration('BreadcrumbGroup');
  const isTakenOver = useBreadcrumbsRegistration({ items, ...props });
  if (isTakenOver) return null;
  return (
    <PublishedBreadcrumbGroup items={items} {...props} {...registration} __injectAnalyticsComponentMetadata />
  );
}
setDisplayName(BreadcrumbGroup, 'BreadcrumbGroup');

/** Keeps the line's height while the hosting console's group is on its way. */
function BreadcrumbPlaceholder({ items = [] }: BreadcrumbGroupProps) {
  return <span className={styles.placeholder}>{items.at(-1)?.text}</span>;
}
