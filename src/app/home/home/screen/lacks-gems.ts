/** The core service refuses in words what a guest has too few gems for. */
export const lacksGems = (refusal: unknown) => String(refusal).includes('Insufficient KGEM');

export const tooFewGems = 'home2.Insufficient KGEM. Please top up to continue';
