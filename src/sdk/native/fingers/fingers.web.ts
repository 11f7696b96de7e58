/** Not needed in the browser, where the pretend phone has a single touch: the mouse. */
export const listenToTouches = () => () => {};
export const findViewsAt = () => [];
