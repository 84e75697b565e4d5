/*
 * Lists the states in which the gallery shows the popover, as functions that return its markup.
 * They share one set of props and override single ones after the spread. Two of them go through a
 * wrapper that clicks the trigger after mounting, so their panel shows without a visitor's help.
 */
import { useEffect, useRef } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { Button } from '../buttons/button/button';
import { Popover, type PopoverProps } from './popover';

const hint: PopoverProps = {
  children: 'Drive end',
  header: 'Drive end',
  content: 'The bearing on the side of the motor that drives the machine.',
  dismissAriaLabel: 'Close',
};

/**
 * The names in opened are the keys of the two states that open themselves, so they have to be
 * renamed together.
 */
export default {
  family: 'Overlays',
  title: 'Popover',
  opened: ['Open', 'Without a button'],
  states: {
    Open: () => <OpenPopover {...hint} position="bottom" />,
    'Without a button': () => <OpenPopover {...hint} position="bottom" header="" dismissButton={false} />,
    Top: () => <Popover {...hint} position="top" />,
    // Needs no position, as "right" is the default.
    Right: () => <Popover {...hint} />,
    Bottom: () => <Popover {...hint} position="bottom" />,
    Left: () => <Popover {...hint} position="left" />,
    Small: () => <Popover {...hint} size="small" />,
    'Large, of a fixed width': () => <Popover {...hint} size="large" fixedWidth content="A bearing" />,
    'In little room': () => (
      <div style={{ inlineSize: 120 }}>
        Sensor at the <Popover {...hint}>drive end of the motor</Popover>, sensor at the{' '}
        <Popover {...hint} wrapTriggerText={false}>
          drive end of the motor
        </Popover>
      </div>
    ),
    'Own trigger, in a portal': () => (
      <div style={{ overflow: 'auto', blockSize: 40 }}>
        <Popover {...hint} triggerType="custom" renderWithPortal>
          <Button iconName="status-info" variant="icon" ariaLabel="About the drive end" />
        </Popover>
      </div>
    ),
  },
} satisfies GalleryEntry;

function OpenPopover(props: PopoverProps) {
  const place = useRef<HTMLDivElement>(null);
  // The panel isn't rendered before this click, so the first button found is the trigger. Clicking
  // it again would change nothing, since a click only opens.
  useEffect(() => place.current?.querySelector('button')?.click(), []);
  // The padding keeps 90 pixels free below the trigger, on the side where the panel prefers to
  // open.
  return (
    <div
      ref={place}
      style={{ inlineSize: 300, maxInlineSize: '100%', paddingBlockEnd: 90, textAlign: 'center' }}
    >
      <Popover {...props} />
    </div>
  );
}
