// jsdom has no canvas, but the animation player requests its context as soon as it is loaded.
const noop = () => undefined;
HTMLCanvasElement.prototype.getContext = (() => ({
  fillRect: noop,
})) as unknown as HTMLCanvasElement['getContext'];
