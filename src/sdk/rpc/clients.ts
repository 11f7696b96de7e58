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

type Client<Name extends keyof Services> = { readonly host: string } & {
  readonly [M in keyof Services[Name]]: Call<Services[Name][M]>;
};

/** Without `address`, a client takes the current address of its service and keeps it. */
type ClientClass<Name extends keyof Services> = new (
  address?: string,
  insecure?: boolean,
) => Client<Name>;

function defineClient<Name extends keyof Services>(
  name: Name,
  hostKey?: string,
): ClientClass<Name> {
  const shortName = name.slice(name.lastIndexOf('.') + 1);

  class ServiceClient {
    readonly host: string;

    constructor(address = '', insecure = false) {
      this.host = address || addressOf(hostKey);
      connect(shortName, this.host, insecure);
    }
  }

  const methods: Record<string, unknown> = {};
  for (const [key, method] of Object.entries(services[name]) as [string, Method][]) {
    methods[key] = method.stream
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
  Object.assign(ServiceClient.prototype, methods);
  return ServiceClient as unknown as ClientClass<Name>;
}

export const ABService = defineClient('kavuni.ab.v1.ABService', 'abtest');
export const DigestSvc = defineClient('kavuni.DigestSvc', 'simplified-analytics');
export const Speech = defineClient('kavuni.speech.v1.Speech');
export const TicketService = defineClient('kavuni.ticket.v1.TicketService', 'ticket');
export const CatalogService = defineClient('kavuni.catalog.v1.CatalogService', 'catalog');
export const BatchService = defineClient('kavuni.batcher.v1.BatchService', 'batcher');
export const LearningPath = defineClient('kavuni.child.v1.LearningPath');
export const OverwatchService = defineClient('kavuni.overwatch.v1.OverwatchService', 'overwatch');
export const File = defineClient('kavuni.File', 'file-store');
export const AACUserService = defineClient('kavuni.aac.v1.AACUserService');
export const DashboardService = defineClient('kavuni.DashboardService');
export const ApiService = defineClient('kavuni.v2.ApiService', 'api');
export const WikiService = defineClient('com.kavuni.wiki.WikiService', 'wiki');
export const SimplifiedAnalytics = defineClient(
  'apipb.SimplifiedAnalytics',
  'simplified-analytics',
);
export const AnalysisService = defineClient('apipb.AnalysisService');
export const ContentService = defineClient('apipb.ContentService', 'content');
export const Discovery = defineClient('apipb.Discovery');
export const ListenerService = defineClient('apipb.ListenerService', 'listener');
export const RegistryService = defineClient('kavunipb.v2.RegistryService', 'registry');
export const GameProvider = defineClient('kavunipb.v2.GameProvider', 'registry');
