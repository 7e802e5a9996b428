/** The sections of the terms of use. */
export const termsOfUse = [
  {
    title: 'Your account',
    description: [
      'One person, one account. Whoever knows your password can spend your K GEM, so keep it to yourself.',
      'A guest account lives on one phone. Add a phone number, and it is yours on any phone.',
    ],
  },
  {
    title: 'On stage',
    description: [
      'A song in the queue is yours until you cancel it or give its place away.',
      'Whoever is called three times and does not come loses the place.',
      'What you sing may be shown live in the app and on the screens of the outlet.',
    ],
  },
  {
    title: 'K GEM, K POINT and HONOR POINT',
    description: [
      'They are used inside the app and are no money. A gift that has been sent cannot be taken back.',
    ],
  },
  { title: 'Each other', description: ['Be kind. Guests who harass others are banned from singing.'] },
];

/**
 * One plain string, unlike `termsOfUse` above, which is cut into titles and lists of paragraphs.
 * The line breaks and the blank lines between the paragraphs belong to the text itself, so the
 * lines have to start at the margin: indenting them to match the code would put those blanks into
 * what is shown. A backtick or a dollar sign with a brace would need escaping here.
 */
export const membershipTerms = `A membership begins with the payment and lasts for the time that is named on it.

It lowers the price of your songs at every outlet of the country in which it was bought.
It is yours alone: neither the membership nor what it brings can be passed on.

With automatic renewal, the next period begins when the last one ends. You can switch it off at any time in your profile; what has been paid stays valid until its end.`;
