import { createRoot } from 'react-dom/client';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { darkTheme } from '#packages/kavuni-ui/darkTheme.ts';
import { defaultTheme, ThemeContext } from '#packages/kavuni-ui/index.ts';
import { CHOICES, SCREENS } from '../device.ts';
import { shell } from '../modules/bridge.ts';
import { address, Choice, query } from './address.tsx';
import type { Specimen } from './specimen.ts';
import { Texts } from './Texts.tsx';
import { animations } from './views/animations.tsx';
import { buttons } from './views/buttons.tsx';
import { family } from './views/family.tsx';
import { fields } from './views/fields.tsx';
import { icons } from './views/icons.tsx';
import { learningPath } from './views/learningPath.tsx';
import { lists } from './views/lists.tsx';
import { media } from './views/media.tsx';
import { navigation } from './views/navigation.tsx';
import { overlays } from './views/overlays.tsx';
import { progress } from './views/progress.tsx';
import { colorsAndTheme } from './views/theme.tsx';
import { typography } from './views/typography.tsx';

const VIEWS: Record<string, { title: string; specimens?: Specimen[] } | undefined> = {
  typography: { title: 'Text', specimens: typography },
  buttons: { title: 'Buttons', specimens: buttons },
  fields: { title: 'Fields', specimens: fields },
  lists: { title: 'Rows and choices', specimens: lists },
  navigation: { title: 'Navigation', specimens: navigation },
  overlays: { title: 'Dialogs and sheets', specimens: overlays },
  progress: { title: 'Rings and cards', specimens: progress },
  family: { title: 'Family widgets', specimens: family },
  learningPath: { title: 'Learning path', specimens: learningPath },
  animations: { title: 'Animations', specimens: animations },
  media: { title: 'Film and sign-in', specimens: media },
  icons: { title: 'Icons', specimens: icons },
  theme: { title: 'Colours', specimens: colorsAndTheme },
  texts: { title: 'Texts' },
};

const dark = query.get('theme') === 'dark';
const theme = dark ? darkTheme : defaultTheme;

function Stage({ name, draw: Body, height, bare, screen }: Specimen) {
  const { width, height: full } = SCREENS[shell().device.form];
  return (
    <section className="specimen">
      <h2>{name}</h2>
      {screen ? (
        <iframe
          className="stage"
          title={name}
          src={address({ alone: name })}
          width={width}
          height={full}
        />
      ) : (
        <div
          className="stage"
          style={{ width, height, padding: bare ? 0 : 20, background: theme.background }}
        >
          <Body />
        </div>
      )}
    </section>
  );
}

function Gallery() {
  const { device } = shell();
  const chosen = query.get('view') ?? 'typography';
  const specimens = VIEWS[chosen]?.specimens;
  const alone = specimens?.find(({ name }) => name === query.get('alone'));
  if (alone) return <alone.draw />;
  return (
    <div className="gallery">
      <nav>
        <h1>Gallery</h1>
        <fieldset>
          <Choice name="theme" values={['light', 'dark']} value={dark ? 'dark' : 'light'} />
          <Choice name="form" values={CHOICES.form} value={device.form} />
          <Choice name="platform" values={CHOICES.platform} value={device.platform} />
        </fieldset>
        {Object.entries(VIEWS).map(([id, view]) => (
          <a
            key={id}
            href={address({ view: id })}
            aria-current={id === chosen ? 'page' : undefined}
          >
            {view?.title}
          </a>
        ))}
      </nav>
      <main>
        {chosen === 'texts' ? (
          <Texts />
        ) : (
          specimens?.map((specimen) => <Stage key={specimen.name} {...specimen} />)
        )}
      </main>
    </div>
  );
}

export function start(root: HTMLElement) {
  createRoot(root).render(
    <SafeAreaProvider>
      <ThemeContext value={theme}>
        <Gallery />
      </ThemeContext>
    </SafeAreaProvider>,
  );
}
