// jsdom draws no canvas; the animation player asks for one as soon as it is loaded.
const nothing = () => undefined;
HTMLCanvasElement.prototype.getContext = (() => ({
  fillRect: nothing,
})) as unknown as HTMLCanvasElement['getContext'];
