import { status } from '@grpc/grpc-js';
import type { UserStatus } from '#messages/generated/kavuni/ab/v1/ab.ts';
import type { Init } from '#messages/message.ts';
import { type AllHandlers, RpcError } from '../rpc.ts';
import type { SeedContent } from '../seed/content.ts';
import { gameIdOf } from '../seed/games.ts';
import type { Families } from './families.ts';

interface Addresses {
  httpUrl: string;
  rpc: string;
}

const serviceKeys = [
  'api',
  'abtest',
  'batcher',
  'catalog',
  'content',
  'file-store',
  'listener',
  'overwatch',
  'registry',
  'simplified-analytics',
  'ticket',
  'wiki',
];

const userStatus = (userId: string): Init<UserStatus> => ({
  userId,
  general: [{ config: { 'lp-track': 'Default_2' } }],
});

const isChristmasSeason = () => [11, 0].includes(new Date().getMonth());

/** The calls that the app makes when it starts. */
export const startupServices = (
  addresses: Addresses,
  content: SeedContent,
  families: Families,
): AllHandlers => ({
  'apipb.Discovery': {
    get: () => ({
      issuer: addresses.httpUrl,
      accounts: `${addresses.httpUrl}/accounts`,
      services: Object.fromEntries(serviceKeys.map((key) => [key, addresses.rpc])),
      gameStorageProviders: { development: `${addresses.httpUrl}/games/{{.id}}/{{.version}}` },
      configs: {
        'child-modes': 'lp, category',
        'child-home-theme': 'cloud',
        'appselect-theme': isChristmasSeason() ? 'christmas' : 'default',
        'child-tutorial-game-id': gameIdOf('first-touch'),
        'corvanta-ml-game-id': gameIdOf('make-a-face'),
        'prefetch-games': gameIdOf('bubbles'),
      },
    }),
  },

  'kavuni.ab.v1.ABService': {
    statusOfUser(_request, caller) {
      return userStatus(caller.account().id);
    },
  },

  'kavuni.batcher.v1.BatchService': {
    getStream({ userId }, caller) {
      const account = caller.account();
      if (userId !== account.id) throw new RpcError(status.PERMISSION_DENIED, 'not your profile');
      const children = families.childrenOf(account).filter(({ active }) => active);
      return [
        { catalog: content.catalog, categories: content.categories },
        { user: families.profileOf(account), children, noChild: children.length === 0 },
        { userConfig: userStatus(account.id) },
        ...content.games.map((game) => ({ game })),
      ];
    },
  },
});
