import { expect, test } from 'vitest';
import { withPhone } from '../../../../shell/testing/phone.ts';

const held = withPhone();

test('a child whose answer was lost is not added twice, and takes the name of now', async () => {
  held.restart({ app: 'speech', edition: 'speech' });
  const { getRemoteConfig } = await import('#account/setUp/remoteConfig.ts');
  const { updateCloudData } = await import('#app/actions.ts');
  const { store } = await import('#app/store/index.ts');
  const { startAnonymously } = await import('../../boarding/account.ts');
  const { createChildAdder } = await import('./addChild.ts');
  await new Promise<void>((resolve) =>
    getRemoteConfig((cloud) => {
      store.dispatch(updateCloudData(cloud));
      resolve();
    }),
  );
  await startAnonymously();
  const names = () => store.getState().speech.userList.map(({ annotations }) => annotations.name);
  const before = names();

  const call = 'kavuni.speech.v1.Speech/AddKidUser';
  const users = 'kavuni.speech.v1.Speech/GetUsers';
  const add = createChildAdder();
  held.backend.faults.set(call, { kind: 'drop', times: 1 });
  await expect(add('Nor')).rejects.toThrow();
  held.backend.faults.set(call, { kind: 'cut', times: 1 });
  await expect(add('Nor')).rejects.toThrow();
  held.backend.faults.set(users, { kind: 'lie', message: '', times: 1 });
  await expect(add('Nora')).rejects.toThrow();
  expect(names()).toEqual(before);
  await add('Nora');
  expect(names()).toEqual([...before, 'Nora']);
  await createChildAdder()('Nora');
  expect(names()).toEqual([...before, 'Nora', 'Nora']);
});
