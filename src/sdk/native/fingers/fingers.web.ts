/** The pretend phone has one finger, a mouse. */
export const hearFingers = () => () => {};
export const viewsAt = () => [];
