/*
 * Lays out a collection's heading above a row with its filter, pagination and preferences, leaving
 * out whatever wasn't given. A plain text becomes a heading that announces its id through context,
 * while any other header is drawn as the caller's own content. Clicks on the tools, and keys in
 * the filter, are noted by name through `setLastUserAction` on their way down to the tool.
 */
import { clsx } from 'clsx';
import { type ReactNode, useContext, useEffect } from 'react';
import { HeadingIdContext } from '#src/kit/core/contexts/heading';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { useContainerBreakpoint } from '#src/kit/core/looks/breakpoints';
import { CallerContent } from '#src/kit/core/registration/build-boundary';
import { useKitStyles } from '#src/kit/core/registration/kit-build';
import sheet from './tools-header.module.css';

export interface ToolsSlots {
  /** A text, or usually a `Header`. */
  header?: ReactNode;
  filter?: ReactNode;
  pagination?: ReactNode;
  preferences?: ReactNode;
}

interface ToolsHeaderProps extends ToolsSlots {
  setLastUserAction?(name: string): void;
}

/** The heading of a collection and, below it, the row of its tools. */
export function ToolsHeader({
  header,
  filter,
  pagination,
  preferences,
  setLastUserAction,
}: ToolsHeaderProps) {
  const styles = useKitStyles(sheet);
  // Without this check, a collection with no tools would still get an empty row. An element that
  // renders nothing counts as a tool, since just the slot's value is looked at.
  const hasTools = Boolean(filter || pagination || preferences);
  // The breakpoint comes from the width of the root element, not of the window, so the ref has to
  // stay on the outermost element.
  const [breakpoint, root] = useContainerBreakpoint(['xs']);
  // Returns a handler for a given name. The handlers are attached to the capture phase, so the
  // action is noted before the tool's own handler runs, even if that one stops the event.
  const report = (name: string) => () => setLastUserAction?.(name);

  return (
    <div ref={root} className={styles.root}>
      {header && (
        <div>
          {typeof header === 'string' ? (
            <TextHeading>{header}</TextHeading>
          ) : (
            <CallerContent>{header}</CallerContent>
          )}
        </div>
      )}
      {hasTools && (
        <div className={clsx(styles.tools, breakpoint === 'default' && styles['tools-small'])}>
          <CallerContent>
            {filter && (
              <div
                className={styles['tools-filtering']}
                onClickCapture={report('filter')}
                onKeyDownCapture={report('filter')}
              >
                {filter}
              </div>
            )}
            {(pagination || preferences) && (
              <div className={styles['tools-align-right']}>
                {pagination && <div onClickCapture={report('pagination')}>{pagination}</div>}
                {preferences && <div onClickCapture={report('preferences')}>{preferences}</div>}
              </div>
            )}
          </CallerContent>
        </div>
      )}
    </div>
  );
}

/**
 * Kept as a component of its own so that its id and effect exist just for a text header and don't
 * compete with the heading of a caller's element.
 */
function TextHeading({ children }: { children: string }) {
  const styles = useKitStyles(sheet);
  const id = usePrefixedId('heading');
  const { assignId } = useContext(HeadingIdContext);
  // The id is assigned again when it or the function changes. A function returned by `assignId`
  // would serve as the effect's cleanup.
  useEffect(() => assignId?.(id), [assignId, id]);
  return (
    <span id={id} className={styles.heading}>
      {children}
    </span>
  );
}
