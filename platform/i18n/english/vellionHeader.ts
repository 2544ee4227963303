export const vellionHeader = {
  ticketTitle: '',
  ticketSubtitle: '',
};
