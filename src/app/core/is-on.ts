/** The backends send switches as 1 or as true. */
export const isOn = (value: unknown) => value === 1 || value === true;
