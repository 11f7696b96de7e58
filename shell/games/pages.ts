import { getBadgeImage } from '#common/badges/badges.ts';
import { t } from '#i18n/lookup.ts';
import type { StartGame } from '#messages/generated/family/game_bridge.ts';
import { make } from '../make.ts';
import { createButtons, createGameImage, createIcon, createRing, type Screen } from './screen.ts';

/** After this time, the next game starts by itself. */
const NEXT_GAME_MS = 9000;
const MAX_SHOWN_STARS = 6;

const leaveChoice = <Value>(value: Value) => ({
  icon: 'home' as const,
  label: t('kavuni.packages.kavuni-ui.navigation_tsx.goBack'),
  value,
});

export function showLoading(screen: Screen, image: string): void {
  const dots = make('span', { className: 'waiting-dots', ariaLabel: t('loading'), role: 'status' });
  for (let i = 0; i < 3; i++) dots.append(make('i', { className: 'waiting-dot' }));
  screen.cover(
    'waiting',
    make('span', { className: 'game-card waiting-card' }, createGameImage(image)),
    dots,
  );
}

/** Shown when a game could not be loaded, usually because there is no network. */
export function askToRetry(screen: Screen): Promise<'again' | 'leave'> {
  const { row, choice } = createButtons<'again' | 'leave'>([
    { icon: 'again', label: t('provisioner.step4Action'), value: 'again', isMain: true },
    leaveChoice('leave'),
  ]);
  screen.cover(
    'trouble',
    createIcon('cloud', 'trouble-sign'),
    make('h2', { textContent: t('no-connection') }),
    row,
  );
  return choice;
}

type PauseChoice = 'resume' | 'settings' | 'leave';

export async function showPauseMenu(screen: Screen, texts: StartGame['translations']) {
  const { row, choice } = createButtons<PauseChoice>([
    { icon: 'settings', label: t('games.settings'), value: 'settings' },
    { icon: 'play', label: texts.step4Action, value: 'resume', isMain: true },
    leaveChoice('leave'),
  ]);
  const menu = make(
    'div',
    { className: 'game-paused', role: 'dialog', ariaLabel: texts.paused },
    make('h2', { textContent: texts.paused }),
    row,
  );
  screen.showOnTop(menu);
  const chosenValue = await choice;
  menu.remove();
  return chosenValue;
}

interface GameResult {
  /** Stars won in this game. */
  stars: number;
  level: number;
  /**
   * Progress towards the child's next level, from 0 to 1. The old progress is 0 if the game led to a new
   * level.
   */
  oldProgress: number;
  newProgress: number;
  isLevelUp: boolean;
  texts: StartGame['translations'];
  next?: { image: string; pathLevel?: number };
  /** Whether the child plays on the learning path. Without a next game, the main button leads back there. */
  isOnPath: boolean;
}

export async function showResult(screen: Screen, { next, texts, isOnPath, ...result }: GameResult) {
  const stars = make('div', { className: 'won', role: 'img', ariaLabel: `${result.stars} ★` });
  for (let i = 0; i < Math.min(result.stars, MAX_SHOWN_STARS); i++) {
    const star = createIcon('star', 'won-star');
    star.style.animationDelay = `${300 + i * 180}ms`;
    stars.append(star);
  }
  const barFill = make('i', { className: 'level-bar-fill' });
  const summary = make(
    'div',
    { className: 'rest-part' },
    stars,
    ...(result.isLevelUp
      ? [
          make(
            'span',
            { className: 'won-badge' },
            createGameImage(String(getBadgeImage(result.level))),
          ),
          make('h2', { textContent: texts.newBadgeOpened }),
        ]
      : []),
    make(
      'div',
      { className: 'level' },
      make('span', { textContent: `${texts.level} ${result.level}` }),
      make('span', { className: 'level-bar' }, barFill),
    ),
  );
  barFill.style.width = `${result.newProgress * 100}%`;
  barFill.animate(
    { width: [`${result.oldProgress * 100}%`, `${result.newProgress * 100}%`] },
    { duration: 900, delay: 400, fill: 'backwards' },
  );

  const { row, choice, press } = createButtons<'next' | 'again' | 'leave'>([
    { icon: 'again', label: texts.step4Action, value: 'again', isMain: !next && !isOnPath },
    { ...leaveChoice('leave'), isMain: !next && isOnPath },
  ]);
  const nextPart = make('div', { className: 'rest-part' });
  if (next) {
    const card = make(
      'button',
      { type: 'button', className: 'game-card', onclick: () => press('next') },
      createGameImage(next.image),
      createRing(),
      createIcon('play', 'game-card-sign'),
    );
    card.ariaLabel = texts.step4Action;
    card.style.setProperty('--wait', `${NEXT_GAME_MS}ms`);
    card.onanimationend = ({ animationName }) => animationName === 'runner-ring' && press('next');
    if (next.pathLevel)
      nextPart.append(make('h2', { textContent: `${texts.step} ${next.pathLevel}` }));
    nextPart.append(card);
  }
  nextPart.append(row);
  screen.cover('rest', summary, nextPart);
  return choice;
}
