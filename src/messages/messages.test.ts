import { expect, test } from 'vitest';
import { fromBase64, toBase64 } from './base64.ts';
import { DataSet, RowValue } from './generated/apipb/analytics.ts';
import { AppEventData, Event, EventType } from './generated/apipb/event.ts';
import { Profile } from './generated/apipb/profile.ts';
import { services } from './generated/services.ts';

test('a message survives the way through bytes and through JSON', () => {
  const profile = Profile.create({
    id: 'p1',
    firstName: 'Zoë 🎈 çğış',
    createdAt: 2n ** 60n + 1n,
    timezone: -3,
    labels: { consent: 'true', '': '' },
    address: {},
    actions: [{ id: 'a', editions: ['kid', ''] }],
  });
  expect(Profile.decode(Profile.encode(profile))).toEqual(profile);
  expect(Profile.fromJSON(JSON.parse(JSON.stringify(Profile.toJSON(profile))))).toEqual(profile);
  expect(fromBase64(toBase64(Profile.encode(profile)))).toEqual(Profile.encode(profile));
  expect([...Event.encode({ eventType: EventType.APP_EVENT })]).toEqual([128, 1, 1]);
});
test('x', () => {
  expect(Object.values(services).flatMap((s) => Object.values(s)).length).toBe(85);
  expect(DataSet.toJSON(DataSet.create({ rows: [{ values: [{ int: 0 }, { date: 5 }] }] }))).toEqual(
    { rows: [{ values: [{ int: 0 }, { date: '5' }] }] },
  );
  expect(RowValue.which(RowValue.create({ int: 0 }), 'value')).toBe('int');
  expect(AppEventData.decode(new Uint8Array()).device).toBeUndefined();
});
