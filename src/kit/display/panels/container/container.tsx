/*
 * Offers the public container: it fills in the defaults, registers the component and opens a
 * funnel sub-step around it. `InternalContainerAsSubstep` then decides whether the container takes
 * that sub-step's ref and props. These are two components because the hook that reads the sub-step
 * has to run beneath the element that opens it.
 */
import { useInModal } from '#src/kit/core/contexts/in-modal';
import { AnalyticsFunnelSubStep } from '#src/kit/core/funnel/analytics-funnel-sub-step';
import { useFunnelSubStep } from '#src/kit/core/funnel/use-funnel-sub-step';
import {
  analyticsMetadataAttributes,
  mergeAnalyticsMetadata,
} from '#src/kit/core/registration/analytics-metadata';
import { getExternalProps, setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import {
  type ContainerBodyProps,
  InternalContainer,
  type InternalContainerProps,
} from './internal-container';

export interface ContainerProps extends ContainerBodyProps {
  /** "stacked" is for containers that stand directly upon one another. */
  variant?: 'default' | 'stacked';
  analyticsMetadata?: { instanceIdentifier?: string; errorContext?: string };
}

export function Container({
  variant = 'default',
  disableHeaderPaddings = false,
  disableContentPaddings = false,
  fitHeight = false,
  ...props
}: ContainerProps) {
  const analytics = mergeAnalyticsMetadata(props);
  // The same resolved values are registered and drawn, so the two can't differ. `props` no longer
  // holds these four, so spreading it later doesn't undo a default.
  const defaulted = { disableContentPaddings, disableHeaderPaddings, fitHeight, variant };
  // Tells only whether there is an identifier; an empty one counts as none.
  const metadata = { hasInstanceIdentifier: Boolean(analytics.instanceIdentifier) };
  const registration = useComponentRegistration('Container', { props: defaulted, metadata }, analytics);
  return (
    <AnalyticsFunnelSubStep
      subStepIdentifier={analytics.instanceIdentifier}
      subStepErrorContext={analytics.errorContext}
    >
      <InternalContainerAsSubstep
        {...defaulted}
        {...getExternalProps(props)}
        {...registration}
        {...analyticsMetadataAttributes({
          component: { name: 'kelvraui.Container', label: { root: 'self' } },
        })}
      />
    </AnalyticsFunnelSubStep>
  );
}
setDisplayName(Container, 'Container');

/** A container that makes up the sub-step around it. In a dialog it is none. */
export function InternalContainerAsSubstep(props: InternalContainerProps) {
  const { subStepRef, funnelSubStepProps, isNestedSubStep } = useFunnelSubStep();
  const { isInModal } = useInModal();
  // A container within another one must not take that one's place.
  const isSubStep = !isInModal && !isNestedSubStep;
  // Without the ref and the props the container is drawn as usual, but doesn't mark itself as a
  // sub-step.
  return (
    <InternalContainer
      {...props}
      __subStepRef={isSubStep ? subStepRef : undefined}
      __funnelSubStepProps={isSubStep ? funnelSubStepProps : undefined}
    />
  );
}
