export const style = `
html, body, main { margin: 0; height: 100%; overflow: hidden; }
main { position: fixed; inset: 0; touch-action: none; user-select: none; -webkit-user-select: none;
  -webkit-touch-callout: none; -webkit-tap-highlight-color: transparent; background: #eafaff; }
.definitions { position: absolute; width: 0; height: 0; }
.backdrop, .backdrop svg { position: absolute; inset: 0; width: 100%; height: 100%; }
.sprite { position: absolute; left: 0; top: 0; touch-action: none; }
.sprite > div { width: 100%; height: 100%; transition: opacity 0.3s, filter 0.3s; }
.sprite svg, .sprite canvas, .sprite video { display: block; width: 100%; height: 100%; overflow: visible; }
.sprite .photograph { position: absolute; left: 5%; top: 5%; width: 90%; height: 90%; border-radius: 10%; background: #dff1ff; }
.quiet { pointer-events: none; }
.faded > div { opacity: 0.35; }
.hidden > div { opacity: 0; }
.shadow > div { filter: brightness(0) opacity(0.42); }
.exact { pointer-events: none; }
.exact svg * { pointer-events: auto; }
.held > div { filter: drop-shadow(0 14px 8px rgb(43 35 80 / 0.22)); }
.held svg { transform: scale(1.1); }
.sprite svg { transition: transform 0.15s; }
.floating svg { animation: float 3.4s ease-in-out infinite alternate; }
.breathing svg { animation: breathe 2.6s ease-in-out infinite alternate; transform-origin: 50% 90%; }
.glowing > div { animation: glow 1.3s ease-in-out infinite alternate; }
.hopping svg { animation: hop 0.55s ease-in-out var(--late, 0s) infinite alternate; transform-origin: 50% 100%; }
@keyframes hop { from { transform: scale(1.04, 0.95) } to { transform: translateY(-7%) scale(0.98, 1.03) } }
@keyframes float { from { transform: translateY(-3%) } to { transform: translateY(3%) } }
@keyframes breathe { from { transform: scale(1) } to { transform: scale(1.02, 0.97) } }
@keyframes glow {
  from { filter: drop-shadow(0 0 3px #ffe07a); transform: scale(1) }
  to { filter: drop-shadow(0 0 16px #ffd23f) drop-shadow(0 0 4px #fff); transform: scale(1.07) }
}
`;
