import { partnerSign } from './brand.mjs';
import { at, box, circle, gradient, line, path, svg, words } from './draw.mjs';

const envelope = (color, foldColor) =>
  box(2, 5, 22, 16, 4, color) + line('M4.5 8.5L11 13.8Q13 15.2 15 13.8L21.5 8.5', foldColor, 1.9);

export const pictures = {
  email: {
    width: 26,
    height: 26,
    scale: 4,
    draw: () => svg(26, 26, envelope(gradient('#45c6ff', '#0aa2f0'), '#ffffff')),
  },
  signIn: {
    width: 26,
    height: 26,
    scale: 4,
    draw: () =>
      svg(
        26,
        26,
        circle(8.5, 7.5, 3.9, '#464646') +
          circle(18.2, 8.7, 3.3, '#464646') +
          path(
            'M1.5 21C1.5 15 4.5 12.7 8.5 12.7S14.8 15 14.8 21C14.8 22 14 22.5 13 22.5H3.3C2.2 22.5 1.5 22 1.5 21Z',
            '#464646',
          ) +
          path(
            'M16.7 22.5C17.3 18.5 16.6 15.4 14.9 13.6C19.5 11.9 24.5 14.3 24.5 20.5C24.5 21.9 23.7 22.5 22.7 22.5Z',
            '#464646',
          ),
      ),
  },
  apple: {
    width: 26,
    height: 26,
    scale: 4,
    draw: () =>
      svg(
        26,
        26,
        path(
          'M13 8C10.5 6.8 8.8 6.9 7.2 8C4 10.2 4.2 15.5 6.5 19.3C8.5 22.8 10.3 23.3 13 22.2C15.7 23.3 17.4 22.8 19.4 19.6C20 18.7 20.5 17.7 20.8 16.8C17.8 15.5 17.5 11.3 20.3 9.6C18.3 6.7 15.6 6.8 13 8Z',
          '#1f1f24',
        ) + path('M12.9 6.4C12.6 3.9 14.4 1.9 16.8 1.6C17.1 4.2 15.3 6.3 12.9 6.4Z', '#1f1f24'),
      ),
  },
  google: {
    width: 26,
    height: 26,
    scale: 4,
    draw: () =>
      svg(
        26,
        26,
        [
          ['M19.6 6.4A9.3 9.3 0 0 0 4.95 8.35', '#ea4335'],
          ['M4.95 8.35A9.3 9.3 0 0 0 4.95 17.65', '#fbbc05'],
          ['M4.95 17.65A9.3 9.3 0 0 0 18.98 20.13', '#34a853'],
          ['M18.98 20.13A9.3 9.3 0 0 0 22.3 13H13.5', '#4285f4'],
        ]
          .map(([d, color]) => `<path d="${d}" fill="none" stroke="${color}" stroke-width="4"/>`)
          .join(''),
      ),
  },
  facebook: {
    width: 26,
    height: 26,
    scale: 4,
    draw: () =>
      svg(
        26,
        26,
        circle(13, 13, 11.5, '#1877f2') +
          path(
            'M11.2 24.3V15.7H8.3V12.3H11.2V9.9C11.2 6.9 13 5.3 15.6 5.3C16.8 5.3 17.8 5.5 18 5.6V8.6H16.5C15.1 8.6 14.7 9.4 14.7 10.3V12.3H17.9L17.4 15.7H14.7V24.3Z',
            '#fff',
          ),
      ),
  },
  fastLogin: {
    width: 153,
    height: 34,
    scale: 4,
    draw: () =>
      svg(
        153,
        34,
        at(18, 17, 0.72, partnerSign('#346fee', '#8caef5')) +
          words('corvanta', 36, 17, 17, '#2456c9', { textLength: 76 }) +
          words('hızlı giriş', 36.5, 29.5, 11.5, '#6f8fd6', { textLength: 56 }) +
          line('M128 11L134 17L128 23M137 11L143 17L137 23', '#8caef5', 3.2),
      ),
  },
  letterError: {
    width: 96,
    height: 77,
    scale: 4,
    draw: () =>
      svg(
        96,
        77,
        box(3, 12, 76, 56, 11, gradient('#dff4ff', '#b9e6ff')) +
          path('M6 62L32 40Q41 33 50 40L76 62Q73 68 68 68H14Q9 68 6 62Z', '#cdeeff') +
          path(
            'M5 19Q8 12 14 12H68Q74 12 77 19L47 44Q41 49 35 44Z',
            gradient('#ffffff', '#e6f7ff'),
          ) +
          line('M5.5 19.5L35 44Q41 49 47 44L76.5 19.5', '#8fd3f5', 2.2) +
          circle(76, 20, 18, '#ffffff') +
          circle(76, 20, 15, gradient('#ff7d97', '#f44363')) +
          line('M76 12.5V21', '#fff', 4.2) +
          circle(76, 27.6, 2.4, '#fff'),
      ),
  },
};
