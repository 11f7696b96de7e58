import type { Frame } from '#messages/generated/family/game_bridge.ts';

/** The screen grows from the tapped card to the whole window. */
export function growFrom(
  screen: HTMLElement,
  { x, y, width, height }: Pick<Frame, 'x' | 'y' | 'width' | 'height'>,
): void {
  const { innerWidth, innerHeight } = window;
  const cardClip = `inset(${y}px ${innerWidth - x - width}px ${innerHeight - y - height}px ${x}px round 24px)`;
  screen.animate(
    { clipPath: [cardClip, 'inset(0 round 0)'] },
    { duration: 350, easing: 'ease-out' },
  );
}
