/*
 * Shows the tabs in their variants and with disabled, dismissible, scrolling and action-bearing
 * tabs. The states build on showTabs, which lays the given props over common ones and sets the
 * width. None of them passes activeTabId, so the tabs keep the choice themselves and can be tried
 * out by hand.
 */
import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { Input } from '#src/kit/forms/text/input/input';
import { ButtonDropdown } from '../buttons/button-dropdown/button-dropdown';
import { Popover } from '../popover/popover';
import type { TabDefinition } from './tab-definition';
import { Tabs, type TabsProps } from './tabs';

/**
 * The label serves as the id too, so labels in this list must differ.
 */
const tabs: TabDefinition[] = ['Vibration', 'Temperature', 'Details'].map((label) => ({
  id: label,
  label,
  content: `${label} of the drive end`,
}));
const i18nStrings = {
  scrollLeftAriaLabel: 'Earlier tabs',
  scrollRightAriaLabel: 'Later tabs',
  tabsWithActionsAriaRoleDescription: 'Tabs with actions',
};

/**
 * Returns a function that draws the tabs, so a call can stand directly as a gallery state. The
 * given props come last and replace the common ones. A width of 260 in place of 440 makes the same
 * three tabs scroll.
 */
const showTabs =
  (props: Partial<TabsProps>, inlineSize = 440) =>
  () => (
    <div style={{ inlineSize, maxInlineSize: '80vw' }}>
      <Tabs tabs={tabs} ariaLabel="Position" i18nStrings={i18nStrings} {...props} />
    </div>
  );

/**
 * Needs state to remove tabs, so it is a component of its own. The closing pair of brackets calls
 * the function that showTabs returns, to get the elements.
 */
function DismissibleTabs() {
  const [open, setOpen] = useState(tabs);
  return showTabs({
    tabs: open.map((tab) => ({
      ...tab,
      dismissible: true,
      dismissLabel: `Close ${tab.id}`,
      // Compares with the object held in the state and not with the copy spread here, which would
      // match nothing and so remove nothing.
      onDismiss: () => setOpen(open.filter((other) => other !== tab)),
    })),
  })();
}

const entry: GalleryEntry = {
  family: 'Panels',
  title: 'Tabs',
  states: {
    Default: showTabs({}),
    Container: showTabs({ variant: 'container' }),
    'With a disabled tab': showTabs({
      tabs: [...tabs, { id: 'sound', label: 'Sound', disabled: true, disabledReason: 'No microphone' }],
    }),
    Scrolling: showTabs({}, 260),
    Dismissible: DismissibleTabs,
    'With menus': showTabs({
      tabs: tabs.map((tab) => ({
        ...tab,
        action: (
          <ButtonDropdown
            variant="icon"
            ariaLabel={`Actions for ${tab.id}`}
            items={[{ id: 'rename', text: 'Rename' }]}
            expandToViewport
          />
        ),
      })),
    }),
    'With popovers': showTabs({
      tabs: tabs.map((tab) => ({
        ...tab,
        action: (
          <Popover
            header="Rename"
            dismissAriaLabel="Close"
            content={<Input ariaLabel={`New name of ${tab.id}`} value={tab.id} onChange={() => {}} />}
          >
            Rename
          </Popover>
        ),
      })),
    }),
    'Fitting its height': () => (
      <div style={{ display: 'grid', blockSize: 180 }}>
        {showTabs({ variant: 'container', fitHeight: true })()}
      </div>
    ),
  },
};

export default entry;
