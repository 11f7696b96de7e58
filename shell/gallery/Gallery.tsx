import type { ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import { darkTheme } from '#packages/kavuni-ui/darkTheme.ts';
import { defaultTheme, ThemeContext } from '#packages/kavuni-ui/index.ts';
import { CHOICES, SCREENS } from '../device.ts';
import { shell } from '../modules/bridge.ts';
import type { Specimen } from './specimen.ts';
import { buttons } from './views/buttons.tsx';
import { fields } from './views/fields.tsx';
import { icons } from './views/icons.tsx';
import { lists } from './views/lists.tsx';
import { navigation } from './views/navigation.tsx';
import { overlays } from './views/overlays.tsx';
import { progress } from './views/progress.tsx';
import { colorsAndTheme } from './views/theme.tsx';
import { typography } from './views/typography.tsx';

const VIEWS: Record<string, { title: string; specimens: Specimen[] } | undefined> = {
  typography: { title: 'Text', specimens: typography },
  buttons: { title: 'Buttons', specimens: buttons },
  fields: { title: 'Fields', specimens: fields },
  lists: { title: 'Rows and choices', specimens: lists },
  navigation: { title: 'Navigation', specimens: navigation },
  overlays: { title: 'Dialogs and sheets', specimens: overlays },
  progress: { title: 'Rings and cards', specimens: progress },
  icons: { title: 'Icons', specimens: icons },
  theme: { title: 'Colours', specimens: colorsAndTheme },
};

const query = new URLSearchParams(location.search);
const dark = query.get('theme') === 'dark';

/** Everything here is read once at the start, so another choice is another page. */
function address(change: Record<string, string>): string {
  return `?${new URLSearchParams({ ...Object.fromEntries(query), ...change })}`;
}

function Choice({
  name,
  values,
  value,
}: {
  name: string;
  values: readonly string[];
  value: string;
}) {
  return (
    <label>
      {name}
      <select
        value={value}
        onChange={(event) => location.assign(address({ [name]: event.target.value }))}
      >
        {values.map((choice) => (
          <option key={choice}>{choice}</option>
        ))}
      </select>
    </label>
  );
}

function Stage({ name, draw, height, bare }: Specimen) {
  const theme = dark ? darkTheme : defaultTheme;
  const { width } = SCREENS[shell().device.form];
  const Body = draw;
  return (
    <section className="specimen">
      <h2>{name}</h2>
      <ThemeContext value={theme}>
        <div
          className="stage"
          style={{
            display: 'flex',
            flexDirection: 'column',
            boxSizing: 'border-box',
            width,
            height,
            gap: 16,
            padding: bare ? 0 : 20,
            background: theme.background,
          }}
        >
          <Body />
        </div>
      </ThemeContext>
    </section>
  );
}

function Gallery() {
  const { device } = shell();
  const chosen = query.get('view') ?? 'typography';
  const view = VIEWS[chosen];
  let content: ReactNode = null;
  if (view) content = view.specimens.map((specimen) => <Stage key={specimen.name} {...specimen} />);
  return (
    <div className="gallery">
      <nav>
        <h1>Gallery</h1>
        <fieldset>
          <Choice name="theme" values={['light', 'dark']} value={dark ? 'dark' : 'light'} />
          <Choice name="form" values={CHOICES.form} value={device.form} />
          <Choice name="platform" values={CHOICES.platform} value={device.platform} />
        </fieldset>
        {Object.entries(VIEWS).map(([id, entry]) => (
          <a
            key={id}
            href={address({ view: id })}
            aria-current={id === chosen ? 'page' : undefined}
          >
            {entry?.title}
          </a>
        ))}
      </nav>
      <main>{content}</main>
    </div>
  );
}

export const start = (root: HTMLElement) => createRoot(root).render(<Gallery />);
