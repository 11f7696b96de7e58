import type { Field, MessageType, Method } from '#messages/message.ts';

/** Marks the calls that tests make themselves: they get whole answers. */
export const OF_TESTS = 'x-of-tests';

/** What the app doesn't read, by message: the real services need not fill it. */
const UNREAD: Record<string, string> = {
  'apipb.Child': 'loggedIn totalStarCount badges',
  'apipb.ChildGameEntry': 'dashboardIndex addedAt activationChangedAt localSettingsVersion',
  'apipb.Column': 'type',
  'apipb.GameRelease': 'releaseId releasedAt releasedBy releaseState validatedBy validatedAt',
  'apipb.KavuniServices': 'environment gameContent',
  'apipb.Profile': 'country',
  'com.kavuni.wiki.Content': 'tags annotations image',
  'kavuni.FileMetadata': 'key collection labels owner',
  'kavuni.aac.v1.AACUser': 'updatedAt',
  'kavuni.ab.v1.UserConfig': 'name groupName',
  'kavuni.ab.v1.UserStatus': 'version',
  'kavuni.child.v1.HistoryRes': 'childId',
  'kavuni.overwatch.v1.ActiveGoal': 'updatedAt',
  'kavuni.overwatch.v1.History': 'inProgress',
  'kavuni.overwatch.v1.UserTargetStatus': 'ownerId',
  'kavuni.speech.v1.Category': 'createdAt state',
  'kavuni.speech.v1.Exercise': 'description createdAt state',
  'kavuni.speech.v1.Stage': 'state',
  'kavuni.speech.v1.UserStageProgress': 'completedAt',
  'kavuni.speech.v1.UserStageProgressItem': 'totalProgress lastPlayedAt',
  'kavuni.ticket.v1.CreateTicketRes': 'id',
};

/** Lists whose order says nothing. */
const UNORDERED: Record<string, string> = {
  'apipb.Child': 'games',
  'apipb.GameVersionsResponse': 'results',
  'com.kavuni.wiki.ListResponse': 'contents categories',
  'kavuni.aac.v1.AACUser': 'favoritePhrases',
  'kavuni.batcher.v1.BatchStreamResponse': 'categories',
  'kavuni.catalog.v1.Catalog': 'groups',
  'kavuni.child.v1.HistoryRes': 'progress',
  'kavuni.overwatch.v1.UserTargetStatus': 'history',
  'kavuni.speech.v1.Complex': 'categories exercises',
  'kavuni.speech.v1.SpeechUser': 'progress',
  'kavuni.speech.v1.Stage': 'exercises',
  'kavuni.speech.v1.TrackStages': 'stages',
  'kavuni.v2.BatchUpdateChildrenRes': 'child',
  'kavunipb.v2.CategoryList': 'categories',
  'kavunipb.v2.GetAllGamesRes': 'games',
};

type Values = Record<string, unknown>;
type Day = { progress?: number; goal?: number };
type Row = { values: { real?: number }[] };

/** What else a service may leave out, say otherwise or have that this app doesn't know yet. */
const FORMS: Record<string, (values: Values) => Values> = {
  'apipb.DataSet'({ columns, rows }) {
    const names = columns as { name: string }[];
    if (!(rows as Row[]).length) return { label: 'no result' };
    // Only of practice the app reads no whole numbers.
    const isWhole = (real?: number) => Number.isInteger(real) && names[0]?.name !== 'kid';
    const cells = ({ values }: Row) =>
      values.map((cell) => (isWhole(cell.real) ? { int: cell.real } : cell));
    return {
      columns: names.toReversed(),
      rows: (rows as Row[]).map((row) => ({ values: cells(row).reverse() })),
    };
  },
  // A service without an address of its own is found where this answer comes from.
  'apipb.KavuniServices': (values) => ({ ...values, services: {} }),
  'apipb.Profile': (values) => ({
    ...values,
    actions: [{ kind: 'news', editions: ['kavuni', 'speech'], priority: 9 }].concat(
      values.actions as [],
    ),
  }),
  'google.protobuf.Timestamp': (time) => ({ ...time, nanos: Number(time.nanos ?? 0) + 456_789 }),
  'kavuni.ab.v1.UserStatus': (values) => ({
    ...values,
    general: [
      { order: 9, notActiveAfter: { seconds: 1 }, config: { 'lp-track': 'over' } },
      ...(values.general as []),
    ],
  }),
  'kavuni.catalog.v1.Catalog': (values) => ({
    ...values,
    groups: [{ style: 99, items: [{ id: 'news', type: 99 }] }, ...(values.groups as [])],
  }),
  'kavuni.overwatch.v1.UserTargetStatus'(values) {
    const [target] = values.activeTargets as Day[];
    // A day without a goal of its own has the present one.
    const withoutUsual = (day: Day) => (day.goal === target?.goal ? { ...day, goal: 0 } : day);
    const played = (values.history as Day[]).filter(({ progress }) => progress);
    return { ...values, history: played.map(withoutUsual) };
  },
  'kavuni.speech.v1.Complex': (values) => ({
    ...values,
    // The stickers themselves are asked for by a call of their own.
    stickers: { revision: (values.stickers as { revision: number }).revision },
  }),
};

/** A field that only a later version of the app will know: 1000, with a text. */
const NEW_FIELD = Buffer.from([0xc2, 0x3e, 3, ...Buffer.from('new')]);

const names = (table: Record<string, string>, { typeName }: MessageType<object>) =>
  new Set(table[typeName]?.split(' '));

let seed = 1;
function inAnyOrder<T>(list: readonly T[]): T[] {
  const next = () => {
    seed = (seed * 48_271) % 2_147_483_647;
    return seed;
  };
  const places = new Map(list.map((item) => [item, next()]));
  return list.toSorted((a, b) => Number(places.get(a)) - Number(places.get(b)));
}

function strip(type: MessageType<object>, message: object): Values {
  const values = { ...message } as Values;
  const convert = (part: Field[2], value: unknown) =>
    typeof part === 'function' ? strip(part() as MessageType<object>, value as object) : value;
  for (const [name, label, part] of type.fields) {
    const value = values[name];
    if (names(UNREAD, type).has(name)) delete values[name];
    else if (!value) continue;
    else if (label === 'list') {
      const list = (value as unknown[]).map((item) => convert(part, item));
      values[name] = names(UNORDERED, type).has(name) ? inAnyOrder(list) : list;
    } else if (label === 'map') {
      const entries = Object.entries(value).map(([key, item]) => [key, convert(part, item)]);
      values[name] = Object.fromEntries(entries);
    } else values[name] = convert(part, value);
  }
  return FORMS[type.typeName]?.(values) ?? values;
}

/** An answer as lean as the real services may give it, with something that the app must skip. */
export function encodeLean({ path, response }: Method, answer: object): Buffer {
  // Nobody reads what this call answers.
  if (path.endsWith('/BatchUserProgress')) return NEW_FIELD;
  const lean = strip(response, response.create(answer));
  return Buffer.concat([response.encode(lean), NEW_FIELD]);
}
