export const calendarReminder = {
  addToCalendar: '',
  reminderSuccess: '',
};
