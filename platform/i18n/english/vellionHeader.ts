export const vellionHeader = {
  ticketTitle: 'Need help?',
  ticketSubtitle: 'Raise a ticket',
};
