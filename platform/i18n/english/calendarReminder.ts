export const calendarReminder = {
  addToCalendar: 'Add to Calendar',
  reminderSuccess: 'Reminder is added in your calender app',
};
