/*
 * Holds the listed notifications in an array that each action replaces. A whole list is filtered
 * by type on its way in; a single notification only takes the place of its match.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { NotificationRecord } from '#src/model/records';

const initialState: { notifications: NotificationRecord[] } = { notifications: [] };

export const notificationsSlice = createSlice({
  name: 'notifications',
  initialState,
  reducers: {
    /** Only warnings and alarms are listed. */
    setNotifications: (_, { payload }: PayloadAction<NotificationRecord[]>) => ({
      notifications: payload.filter(({ Type }) => Type === 'WARNING' || Type === 'ALARM'),
    }),
    updateNotification: ({ notifications }, { payload }: PayloadAction<NotificationRecord>) => ({
      notifications: notifications.map((entry) => (isSameNotification(entry, payload) ? payload : entry)),
    }),
  },
});

export const { setNotifications, updateNotification } = notificationsSlice.actions;

/**
 * The id alone doesn't decide. A time or position that both records lack counts as equal.
 */
function isSameNotification(a: NotificationRecord, b: NotificationRecord): boolean {
  return a.Id === b.Id && a.Timestamp === b.Timestamp && a.PositionId === b.PositionId;
}
