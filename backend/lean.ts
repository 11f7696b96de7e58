import type { Field, MessageType, Method } from '#messages/message.ts';

/** Header of calls that tests make directly, not through the app. They get complete responses. */
export const COMPLETE_RESPONSES_HEADER = 'x-of-tests';

/** Fields that the real services may omit, by message. The app gets responses without them. */
const OMITTED_FIELDS: Record<string, string> = {
  'apipb.Child': 'loggedIn totalStarCount badges',
  'apipb.ChildGameEntry': 'dashboardIndex addedAt activationChangedAt localSettingsVersion',
  'apipb.Profile': 'country',
  'com.kavuni.wiki.Content': 'tags',
  'kavuni.speech.v1.UserStageProgressItem': 'totalProgress',
  'kavuni.ticket.v1.CreateTicketRes': 'id',
};

/** Lists whose order the app must not rely on, by message. They are shuffled. */
const UNORDERED_LISTS: Record<string, string> = {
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

/**
 * Other ways in which the real services may respond, by message: with missing or differently
 * encoded values, or with values that this version of the app doesn't know.
 */
const VARIATIONS: Record<string, (values: Values) => Values> = {
  'apipb.DataSet'({ columns, rows }) {
    const columnList = columns as { name: string }[];
    if (!(rows as Row[]).length) return { label: 'no result' };
    // The app accepts `int` instead of `real`, except in the practice durations of the speech app.
    const canBeInt = (real?: number) => Number.isInteger(real) && columnList[0]?.name !== 'kid';
    const cells = ({ values }: Row) =>
      values.map((cell) => (canBeInt(cell.real) ? { int: cell.real } : cell));
    return {
      columns: columnList.toReversed(),
      rows: (rows as Row[]).map((row) => ({ values: cells(row).reverse() })),
    };
  },
  // The app calls services without a URL at the address that sent this response.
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
    // For a day without a goal, the app uses the current one, so the service may omit it.
    const omitCurrentGoal = (day: Day) => (day.goal === target?.goal ? { ...day, goal: 0 } : day);
    const playedDays = (values.history as Day[]).filter(({ progress }) => progress);
    return { ...values, history: playedDays.map(omitCurrentGoal) };
  },
  'kavuni.speech.v1.Complex': (values) => ({
    ...values,
    // The app requests the stickers themselves with another call.
    stickers: { revision: (values.stickers as { revision: number }).revision },
  }),
};

/** An encoded field that this version of the app doesn't know: number 1000 with the text "new". */
const UNKNOWN_FIELD = Buffer.from([0xc2, 0x3e, 3, ...Buffer.from('new')]);

const fieldNames = (table: Record<string, string>, { typeName }: MessageType<object>) =>
  new Set(table[typeName]?.split(' '));

let randomState = 1;
function shuffle<T>(list: readonly T[]): T[] {
  const nextRandom = () => {
    randomState = (randomState * 48_271) % 2_147_483_647;
    return randomState;
  };
  const ranks = new Map(list.map((item) => [item, nextRandom()]));
  return list.toSorted((a, b) => Number(ranks.get(a)) - Number(ranks.get(b)));
}

function toLean(type: MessageType<object>, message: object): Values {
  const values = { ...message } as Values;
  const convertValue = (fieldType: Field[2], value: unknown) =>
    typeof fieldType === 'function'
      ? toLean(fieldType() as MessageType<object>, value as object)
      : value;
  for (const [name, label, fieldType] of type.fields) {
    const value = values[name];
    if (fieldNames(OMITTED_FIELDS, type).has(name)) delete values[name];
    else if (!value) continue;
    else if (label === 'list') {
      const list = (value as unknown[]).map((item) => convertValue(fieldType, item));
      values[name] = fieldNames(UNORDERED_LISTS, type).has(name) ? shuffle(list) : list;
    } else if (label === 'map') {
      const entries = Object.entries(value).map(([key, item]) => [
        key,
        convertValue(fieldType, item),
      ]);
      values[name] = Object.fromEntries(entries);
    } else values[name] = convertValue(fieldType, value);
  }
  return VARIATIONS[type.typeName]?.(values) ?? values;
}

/**
 * Encodes a response for the app: without the fields that the real services may omit, with shuffled
 * lists and other variations, and with an unknown field, which the app must ignore.
 */
export function encodeLean({ path, response }: Method, message: object): Buffer {
  // The app ignores the response of this call.
  if (path.endsWith('/BatchUserProgress')) return UNKNOWN_FIELD;
  const lean = toLean(response, response.create(message));
  return Buffer.concat([response.encode(lean), UNKNOWN_FIELD]);
}
