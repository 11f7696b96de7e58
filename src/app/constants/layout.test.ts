import { beforeEach, expect, it, vi } from 'vitest';
import { type DeviceOptions, mockDevice } from '../../../shell/testing/device.ts';

beforeEach(() => {
  vi.resetModules();
});

async function layoutOn(device: DeviceOptions, idiom?: string, [width, height] = [390, 844]) {
  mockDevice(device);
  const { Dimensions } = await import('react-native');
  vi.spyOn(Dimensions, 'get').mockReturnValue({ width, height, scale: 1, fontScale: 1 });
  const { modules } = await import('#sdk/native/modules.ts');
  if (idiom !== undefined) Object.assign(modules.KavuniModule, { userInterfaceIdiom: idiom });
  return import('./layout.ts');
}

it.each([
  ['small', 1],
  ['median', 2],
  ['big', 3],
  ['pad', 4],
  ['pad-big', 5],
  ['', 2],
])('picks the value for the size class "%s" on iOS', async (idiom, picked) => {
  const { r } = await layoutOn({ platform: 'ios' }, idiom);
  expect(r(1, 2, 3, 4, 5)).toBe(picked);
  expect(r(1, 2, 3, 4)).toBe(Math.min(picked, 4));
});

it('picks the value for the screen layout on Android', async () => {
  const { r, IS_IPAD } = await layoutOn({ platform: 'android', info: { screenLayout: 'large' } });
  expect(r(1, 2, 3, 4)).toBe(3);
  expect(IS_IPAD).toBe(false);
});

it.each([
  [{ platform: 'ios', form: 'phone' }, [390, 844], [true, true, false, false, 32, 241.8]],
  [{ platform: 'ios', form: 'phone' }, [844, 390], [true, true, false, false, 32, 241.8]],
  [{ platform: 'ios', form: 'phone' }, [400, 800], [false, false, false, false, 20, 288.28]],
  [{ platform: 'ios', form: 'tablet' }, [1024, 768], [false, false, true, true, 20, 369]],
  [{ platform: 'android', form: 'tablet' }, [1024, 768], [false, false, true, false, 0, 369]],
] as const)(
  'calculates sizes and the type of device for %o with a screen of %o',
  async (device, screen, expected) => {
    const layout = await layoutOn(device, undefined, [...screen]);
    expect([
      layout.IS_TALL,
      layout.IS_X,
      layout.IS_IPAD,
      layout.IS_IPAD_OS,
      layout.HEADER_PLATFORM,
      Number(layout.CHILD_CARD_SIZE.toFixed(2)),
    ]).toEqual(expected);
  },
);

it("uses the edition's app name, or the default one", async () => {
  expect((await layoutOn({ edition: 'relva' })).APP_NAME_I18N_KEY).toBe('appName.kavuni');
  vi.resetModules();
  expect((await layoutOn({ edition: 'kid' })).APP_NAME_I18N_KEY).toBe('appName.kid');
});
