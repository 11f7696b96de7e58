import type { Frame } from '#messages/generated/family/game_bridge.ts';

/** Opens a screen over the app from the place of the card that was tapped. */
export function growFrom(
  screen: HTMLElement,
  { x, y, width, height }: Pick<Frame, 'x' | 'y' | 'width' | 'height'>,
): void {
  const { innerWidth, innerHeight } = window;
  const card = `inset(${y}px ${innerWidth - x - width}px ${innerHeight - y - height}px ${x}px round 24px)`;
  screen.animate({ clipPath: [card, 'inset(0 round 0)'] }, { duration: 350, easing: 'ease-out' });
}
