/** The backends send switches as 1 or as true. */
export const isOn = (value: unknown) => value === 1 || value === true;

/** What is absent is neither: often it means that nobody has switched it off. */
export const isOff = (value: unknown) => value === 0 || value === false;
