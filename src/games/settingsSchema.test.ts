import { expect, test } from 'vitest';
import { errorMessage } from '#common/failure.ts';
import { GameRelease } from '#messages/generated/apipb/game.ts';
import { buildSettingsSchema, getScore } from './settingsSchema.ts';

const release = (options: object, languages = ['en', 'tr']) =>
  GameRelease.create({
    gameManifest: {
      languages,
      options: Object.fromEntries(Object.entries(options).map(([id, o]) => [id, { id, ...o }])),
      metadata: [{ language: 'en', annotations: { 'settings/speed/title': 'Speed' } }],
    },
  });

test('converts options to typed settings, and to the materials of one language', () => {
  const options = {
    speed: { type: 'number', default: ' 7.9' },
    size: { type: 'integer', default: 'big' },
    voice: { type: 'boolean', default: 'True' },
    _item_en_ball: { type: 'boolean', default: 'true' },
    _item_tr_top: { type: 'boolean', default: 'true' },
  };
  const { schema, kv } = buildSettingsSchema(release(options), 'de') ?? {};
  const defaults = Object.values(schema?.properties ?? {}).map((p) => [p.id, p.type, p.default]);
  expect(defaults).toEqual([
    ['speed', 'integer', 7],
    ['size', 'integer', undefined],
    ['voice', 'boolean', false],
  ]);
  expect(Object.keys(schema?.materials ?? {})).toEqual(['_item_en_ball']);
  expect(kv).toEqual({ 'settings/speed/title': 'Speed' });
  expect(buildSettingsSchema(release(options, []), 'en')).toMatchObject({
    schema: { materials: {} },
    kv: {},
  });
  expect(buildSettingsSchema(release({}), 'en')).toBeUndefined();
  expect(buildSettingsSchema(release(options), 'en', { 'no-settings': 'yes' })?.schema).toEqual({
    properties: {},
    materials: {},
  });
});

test('converts values and groups to choices, and sorts numbers first', () => {
  const level = {
    type: 'string',
    enum: ['x', '10', 'c', 'd', '5', 'e'],
    enumGroups: [{ key: 'G', defaultValue: 'c', values: ['c', 'd'] }, { values: ['e'] }],
  };
  const property = buildSettingsSchema(release({ level }), 'en')?.schema.properties.level;
  expect([...(property?.enumValues ?? [])]).toEqual([
    ['5', ['5']],
    ['10', ['10']],
    ['x', ['x']],
    ['G', ['c', 'd']],
  ]);
  expect(property?.defaultEnumGroupValue).toEqual({ G: 'c' });
});

test('returns texts for connection failures and for scores', () => {
  const offline = 'Please check your internet connection';
  expect(errorMessage('Error: "Connectivity lost."')).toBe(offline);
  expect(errorMessage('"Connectivity lost."')).toBe(`${offline}: "Connectivity lost."`);
  expect([undefined, { score: 3.4 }, { score: 1.125 }].map(getScore)).toEqual([
    'No Data',
    '68% knowledge',
    '23% knowledge',
  ]);
});
