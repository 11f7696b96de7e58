/** The pretend phone in the browser has a single touch, the mouse. */
export const listenToTouches = () => () => {};
export const findViewsAt = () => [];
