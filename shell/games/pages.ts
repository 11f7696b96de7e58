import { getBadgeImage } from '#common/badges/badges.ts';
import { t } from '#i18n/lookup.ts';
import type { StartGame } from '#messages/generated/family/game_bridge.ts';
import { make } from '../make.ts';
import { choose, picture, ring, type Screen, sign } from './screen.ts';

/** How long the next game waits for a child who does nothing. */
const NEXT_MS = 9000;
const MOST_STARS_SHOWN = 6;

const leave = <Answer>(answer: Answer) => ({
  sign: 'home' as const,
  label: t('kavuni.packages.kavuni-ui.navigation_tsx.goBack'),
  answer,
});

export function showWaiting(screen: Screen, image: string): void {
  const dots = make('span', { className: 'waiting-dots', ariaLabel: t('loading'), role: 'status' });
  for (let i = 0; i < 3; i++) dots.append(make('i', { className: 'waiting-dot' }));
  screen.cover(
    'waiting',
    make('span', { className: 'game-card waiting-card' }, picture(image)),
    dots,
  );
}

/** The game could not be had: most often there is no network. */
export function askAgain(screen: Screen): Promise<'again' | 'leave'> {
  const { row, answer } = choose<'again' | 'leave'>([
    { sign: 'again', label: t('provisioner.step4Action'), answer: 'again', isMain: true },
    leave('leave'),
  ]);
  screen.cover(
    'trouble',
    sign('cloud', 'trouble-sign'),
    make('h2', { textContent: t('no-connection') }),
    row,
  );
  return answer;
}

export type PauseChoice = 'resume' | 'settings' | 'leave';

export async function askPaused(screen: Screen, texts: StartGame['translations']) {
  const { row, answer } = choose<PauseChoice>([
    { sign: 'settings', label: t('games.settings'), answer: 'settings' },
    { sign: 'play', label: texts.step4Action, answer: 'resume', isMain: true },
    leave('leave'),
  ]);
  const layer = make(
    'div',
    { className: 'game-paused', role: 'dialog', ariaLabel: texts.paused },
    make('h2', { textContent: texts.paused }),
    row,
  );
  screen.lay(layer);
  const choice = await answer;
  layer.remove();
  return choice;
}

export interface Rest {
  /** Won in the game that has just ended. */
  stars: number;
  level: number;
  /** Shares of the way to the next level, before and after. */
  from: number;
  to: number;
  isLevelUp: boolean;
  texts: StartGame['translations'];
  next?: { image: string; step?: number };
  /** The way on leads over the learning path, which grows when the child comes back to it. */
  isOnPath: boolean;
}

/** Between two games: what was won, and what comes next. */
export async function rest(screen: Screen, { next, texts, isOnPath, ...won }: Rest) {
  const stars = make('div', { className: 'won', role: 'img', ariaLabel: `${won.stars} ★` });
  for (let i = 0; i < Math.min(won.stars, MOST_STARS_SHOWN); i++) {
    const star = sign('star', 'won-star');
    star.style.animationDelay = `${300 + i * 180}ms`;
    stars.append(star);
  }
  const bar = make('i', { className: 'level-bar-fill' });
  const summary = make(
    'div',
    { className: 'rest-part' },
    stars,
    ...(won.isLevelUp
      ? [
          make('span', { className: 'won-badge' }, picture(String(getBadgeImage(won.level)))),
          make('h2', { textContent: texts.newBadgeOpened }),
        ]
      : []),
    make(
      'div',
      { className: 'level' },
      make('span', { textContent: `${texts.level} ${won.level}` }),
      make('span', { className: 'level-bar' }, bar),
    ),
  );
  bar.style.width = `${won.to * 100}%`;
  bar.animate(
    { width: [`${won.from * 100}%`, `${won.to * 100}%`] },
    { duration: 900, delay: 400, fill: 'backwards' },
  );

  const { row, answer, give } = choose<'next' | 'again' | 'leave'>([
    { sign: 'again', label: texts.step4Action, answer: 'again', isMain: !next && !isOnPath },
    { ...leave('leave'), isMain: !next && isOnPath },
  ]);
  const onward = make('div', { className: 'rest-part' });
  if (next) {
    const card = make(
      'button',
      { type: 'button', className: 'game-card', onclick: () => give('next') },
      picture(next.image),
      ring(),
      sign('play', 'game-card-sign'),
    );
    card.ariaLabel = texts.step4Action;
    card.style.setProperty('--wait', `${NEXT_MS}ms`);
    card.onanimationend = ({ animationName }) => animationName === 'runner-ring' && give('next');
    if (next.step) onward.append(make('h2', { textContent: `${texts.step} ${next.step}` }));
    onward.append(card);
  }
  onward.append(row);
  screen.cover('rest', summary, onward);
  return answer;
}
