export const addEmail = {
  linkAccount: 'Link Google Account',
  linkEmailFullMessage: 'Link your email to get access to exclusive offers, promo codes, news and weekly reports.',
  added: 'Email Added Succesfully',
};
