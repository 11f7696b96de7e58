import { Child } from '#messages/generated/apipb/child.ts';
import { Profile } from '#messages/generated/apipb/profile.ts';
import { BatchResponse } from '#messages/generated/kavuni/batcher/v1/batcher.ts';
import { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';
import { toUtf8 } from '#messages/text.ts';
import { withApp } from './app.ts';
import { type Bench, compare } from './bench.ts';
import { categories, sampleGames } from './sample.ts';

const bench: Bench = () =>
  withApp(async (app) => {
    const bytes = BatchResponse.encode({ games: sampleGames(500) });
    const { games } = BatchResponse.decode(bytes);
    const categoryRecords = categories.map((name) => GameCategory.create({ name, locales: [{}] }));
    const profile = Profile.create({ id: 'parent' });
    const [ann, ben] = ['ann', 'ben'].map((id) =>
      Child.create({
        id,
        language: 'en',
        games: games.map(({ gameId }) => ({ id: gameId, settings: toUtf8('{"rounds":3}') })),
      }),
    ) as [Child, Child];
    const { store } = app;
    store.dispatch({ type: 'CommonProfileUpdate', profile });
    store.dispatch({ type: 'SetGamesAndCategories', games, list: [], categories: categoryRecords });
    let switches = 0;
    const decode = { name: 'decoding them', work: () => BatchResponse.decode(bytes), aim: '0.5' };
    return [
      ...(await compare(
        'prepare 500 games for a child',
        () => app.prepareGamesForChild(ann, profile, games, categoryRecords),
        [decode],
      )),
      ...(await compare(
        'change the child of 500 games',
        () => store.dispatch(app.updateGamesForChild(switches++ % 2 ? ann : ben)),
        [decode],
      )),
    ];
  });

export default bench;
