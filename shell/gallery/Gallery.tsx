import { createRoot } from 'react-dom/client';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { darkTheme } from '#packages/kavuni-ui/darkTheme.ts';
import { defaultTheme, ThemeContext } from '#packages/kavuni-ui/index.ts';
import { CHOICES, SCREEN_SIZES } from '../device.ts';
import { shell } from '../modules/bridge.ts';
import { Choice, query, urlWith } from './address.tsx';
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

const isDark = query.get('theme') === 'dark';
const theme = isDark ? darkTheme : defaultTheme;

function Stage({ name, draw: Body, height, noPadding, isFullScreen }: Specimen) {
  const { width, height: screenHeight } = SCREEN_SIZES[shell().device.form];
  return (
    <section className="specimen">
      <h2>{name}</h2>
      {isFullScreen ? (
        <iframe
          className="stage"
          title={name}
          src={urlWith({ alone: name })}
          width={width}
          height={screenHeight}
        />
      ) : (
        <div
          className="stage"
          style={{ width, height, padding: noPadding ? 0 : 20, background: theme.background }}
        >
          <Body />
        </div>
      )}
    </section>
  );
}

function Gallery() {
  const { device } = shell();
  const viewId = query.get('view') ?? 'typography';
  const specimens = VIEWS[viewId]?.specimens;
  const singleSpecimen = specimens?.find(({ name }) => name === query.get('alone'));
  if (singleSpecimen) return <singleSpecimen.draw />;
  return (
    <div className="gallery">
      <nav>
        <h1>Gallery</h1>
        <fieldset>
          <Choice name="theme" values={['light', 'dark']} value={isDark ? 'dark' : 'light'} />
          <Choice name="form" values={CHOICES.form} value={device.form} />
          <Choice name="platform" values={CHOICES.platform} value={device.platform} />
        </fieldset>
        {Object.entries(VIEWS).map(([id, view]) => (
          <a
            key={id}
            href={urlWith({ view: id })}
            aria-current={id === viewId ? 'page' : undefined}
          >
            {view?.title}
          </a>
        ))}
      </nav>
      <main>
        {viewId === 'texts' ? (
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
