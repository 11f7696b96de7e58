import { services } from '#messages/generated/services.ts';
import type { Init, MessageType, Method } from '#messages/message.ts';
import {
  addressOf,
  type CallOptions,
  connect,
  type StreamCallback,
  serverStream,
  unary,
} from './transport.ts';

type Services = typeof services;

type Call<M> = M extends {
  request: MessageType<infer Req>;
  response: MessageType<infer Res>;
  stream: infer IsStream;
}
  ? IsStream extends true
    ? (request: Init<Req>, callback: StreamCallback<Res>, options?: CallOptions) => void
    : (request: Init<Req>, options?: CallOptions) => Promise<Res>
  : never;

export type Client<Name extends keyof Services> = { readonly host: string } & {
  readonly [M in keyof Services[Name]]: Call<Services[Name][M]>;
};

/** Without an address, the client takes the one now known for its service, and keeps it. */
type ClientClass<Name extends keyof Services> = new (
  address?: string,
  insecure?: boolean,
) => Client<Name>;

function clientOf<Name extends keyof Services>(name: Name, hostKey?: string): ClientClass<Name> {
  const shortName = name.slice(name.lastIndexOf('.') + 1);

  class ServiceClient {
    readonly host: string;

    constructor(address = '', insecure = false) {
      this.host = address || addressOf(hostKey);
      connect(shortName, this.host, insecure);
    }
  }

  const calls: Record<string, unknown> = {};
  for (const [key, method] of Object.entries(services[name]) as [string, Method][]) {
    calls[key] = method.stream
      ? function (
          this: ServiceClient,
          request: object,
          callback: StreamCallback<object>,
          options?: CallOptions,
        ) {
          serverStream(this.host, method, request, callback, options);
        }
      : function (this: ServiceClient, request: object, options?: CallOptions) {
          return unary(this.host, method, request, options);
        };
  }
  Object.assign(ServiceClient.prototype, calls);
  return ServiceClient as unknown as ClientClass<Name>;
}

export const ABService = clientOf('kavuni.ab.v1.ABService', 'abtest');
export const DigestSvc = clientOf('kavuni.DigestSvc', 'simplified-analytics');
export const Speech = clientOf('kavuni.speech.v1.Speech');
export const TicketService = clientOf('kavuni.ticket.v1.TicketService', 'ticket');
export const CatalogService = clientOf('kavuni.catalog.v1.CatalogService', 'catalog');
export const BatchService = clientOf('kavuni.batcher.v1.BatchService', 'batcher');
export const LearningPath = clientOf('kavuni.child.v1.LearningPath');
export const OverwatchService = clientOf('kavuni.overwatch.v1.OverwatchService', 'overwatch');
export const File = clientOf('kavuni.File', 'file-store');
export const AACUserService = clientOf('kavuni.aac.v1.AACUserService');
export const DashboardService = clientOf('kavuni.DashboardService');
export const ApiService = clientOf('kavuni.v2.ApiService', 'api');
export const WikiService = clientOf('com.kavuni.wiki.WikiService', 'wiki');
export const SimplifiedAnalytics = clientOf('apipb.SimplifiedAnalytics', 'simplified-analytics');
export const AnalysisService = clientOf('apipb.AnalysisService');
export const ContentService = clientOf('apipb.ContentService', 'content');
export const Discovery = clientOf('apipb.Discovery');
export const ListenerService = clientOf('apipb.ListenerService', 'listener');
export const RegistryService = clientOf('kavunipb.v2.RegistryService', 'registry');
export const GameProvider = clientOf('kavunipb.v2.GameProvider', 'registry');
