import type { FromGame, ToGame } from './protocol.ts';

/** In place of a game that is not made yet: five balloons to pop. */
const tell = (message: FromGame) => parent.postMessage(message, '*');

const colours = ['#ff7a8a', '#ffb84d', '#5cc8a5', '#58a6ff', '#b48cf2'];
document.body.style.cssText =
  'margin:0;height:100vh;display:flex;justify-content:center;align-items:center;gap:3vw;background:#dff3ff';

let left = colours.length;
for (const colour of colours) {
  const balloon = document.createElement('button');
  balloon.style.cssText = `width:15vmin;height:19vmin;border:0;border-radius:50%;background:${colour};touch-action:manipulation`;
  balloon.ariaLabel = 'balloon';
  balloon.onclick = () => {
    balloon.disabled = true;
    balloon.style.visibility = 'hidden';
    tell({ type: 'answer', isRight: true });
    left -= 1;
    if (left > 0) return;
    tell({ type: 'stars', stars: 3 });
    tell({ type: 'end' });
  };
  document.body.append(balloon);
}

addEventListener('message', ({ data }: MessageEvent<ToGame>) => {
  if (data.type === 'start') document.documentElement.lang = data.language;
});
tell({ type: 'ready' });
