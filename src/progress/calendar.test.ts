import { afterEach, expect, test, vi } from 'vitest';
import type { GetStatusRequest } from '#messages/generated/kavuni/overwatch/v1/overwatch.ts';
import { analyticsServices } from '../../backend/services/analytics.ts';
import type { Families } from '../../backend/services/families.ts';
import { calculateDays } from '../../backend/services/goals.ts';
import type { Play, Plays } from '../../backend/services/plays.ts';
import { installTestHost } from '../../shell/testing/host.ts';

const { service } = vi.hoisted(() => ({ service: { plays: [] as Play[] } }));

vi.mock('#sdk/rpc/clients.ts', async (original) => {
  const { DataSet, SimplifiedReq } = await import('#messages/generated/apipb/analytics.ts');
  const { UserTargetStatus } = await import('#messages/generated/kavuni/overwatch/v1/overwatch.ts');
  const plays = {
    of: (_: string, from: number, to: number) =>
      service.plays.filter(({ endedAt }) => endedAt >= from && endedAt <= to),
  } as Plays;
  const families = { childOf: (_: unknown, id: string) => ({ id }) } as unknown as Families;
  const byName = analyticsServices(families, plays, {} as never)['apipb.SimplifiedAnalytics']
    ?.byName;
  return {
    ...(await original<object>()),
    SimplifiedAnalytics: class {
      async byName(request: object) {
        const response = byName?.(SimplifiedReq.create(request), { account: () => ({}) } as never);
        return DataSet.decode(DataSet.encode(DataSet.create(response as object)));
      }
    },
    OverwatchService: class {
      async status({ dateFrom, dateTo, timezoneSeconds }: GetStatusRequest) {
        const history = calculateDays(service.plays, [], timezoneSeconds, Date.now());
        return UserTargetStatus.create({
          history: history.filter(({ date }) => date >= dateFrom && date <= dateTo),
        });
      }
    },
  };
});

installTestHost();
const { getGoalStatus } = await import('./goalStatus.ts');
const { fetchPlayedGames, fetchPlayingDuration } = await import('./reports.ts');

const { TZ } = process.env;
afterEach(() => {
  vi.useRealTimers();
  process.env.TZ = TZ;
});

/** Returns plays on each of the last `days` days: 1 minute today, 2 yesterday and so on. */
const playedFor = (days: number): Play[] =>
  Array.from({ length: days }, (_, i) => days - 1 - i).flatMap((daysAgo) =>
    [7, 20].map((hour) => {
      const end = new Date();
      end.setDate(end.getDate() - daysAgo);
      end.setHours(hour, 30, 0, 0);
      return {
        gameId: 'game',
        endedAt: end.getTime(),
        seconds: 30 * (daysAgo + 1),
        score: 1,
        items: {},
      };
    }),
  );

const onWednesday = { weekday: 'We', weeks: [147, 98, 49, 6] };
const onSunday = { weekday: 'Su', weeks: [175, 126, 77, 28] };

test.each([
  {
    zone: 'America/Los_Angeles',
    when: 'after clocks went back',
    day: '2026-11-04',
    ...onWednesday,
  },
  {
    zone: 'America/Los_Angeles',
    when: 'after clocks went forward',
    day: '2026-03-11',
    ...onWednesday,
  },
  { zone: 'America/Los_Angeles', when: 'when the clocks go back', day: '2026-11-01', ...onSunday },
  { zone: 'Europe/Istanbul', when: 'on a Sunday', day: '2026-03-15', ...onSunday },
  { zone: 'Pacific/Auckland', when: 'after clocks went back', day: '2026-04-08', ...onWednesday },
  { zone: 'Pacific/Auckland', when: 'on a Sunday', day: '2026-12-13', ...onSunday },
])(
  'counts plays on the local calendar day: $zone, $when',
  async ({ zone, day, weekday, weeks }) => {
    process.env.TZ = zone;
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(`${day}T21:00:00`) });
    service.plays = playedFor(40);
    const childId = `${zone} ${day}`;
    const minutes = (reportPoints: { value: number }[]) =>
      reportPoints.map(({ value }) => value / 60);

    const week = await fetchPlayingDuration('7days', childId);
    expect(minutes(week)).toEqual([7, 6, 5, 4, 3, 2, 1]);
    expect(week.at(-1)?.label).toBe(weekday);
    const otherGame = await fetchPlayingDuration('7days', childId, 'another game');
    expect(minutes(otherGame)).toEqual(Array(7).fill(0));
    expect(minutes((await getGoalStatus(childId)).data)).toEqual([7, 6, 5, 4, 3, 2, 1]);

    expect(minutes(await fetchPlayingDuration('4weeks', childId))).toEqual(weeks);
    const [{ duration }] = await fetchPlayedGames('4weeks', childId);
    expect(duration / 60).toBe(weeks.reduce((sum, value) => sum + value));
    expect(await fetchPlayedGames('24h', childId)).toEqual([{ gameId: 'game', duration: 60 }]);
  },
);
