/** The pretend phone in the browser has a single touch, the mouse. */
export const hearFingers = () => () => {};
export const viewsAt = () => [];
