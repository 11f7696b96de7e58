import { expect, test } from 'vitest';
import { withPhone } from '../../../../shell/testing/phone.ts';

const phone = withPhone();

test('adds a child only once after a lost response, with the name from the last attempt', async () => {
  phone.restart({ app: 'speech', edition: 'speech' });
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
  const getNames = () =>
    store.getState().speech.userList.map(({ annotations }) => annotations.name);
  const initialNames = getNames();

  const addKidUser = 'kavuni.speech.v1.Speech/AddKidUser';
  const getUsers = 'kavuni.speech.v1.Speech/GetUsers';
  const addChild = createChildAdder();
  // The connection is lost before the service adds the child.
  phone.backend.faults.set(addKidUser, { kind: 'drop', times: 1 });
  await expect(addChild('Nor')).rejects.toThrow();
  // The service adds the child, but its response is lost.
  phone.backend.faults.set(addKidUser, { kind: 'cut', times: 1 });
  await expect(addChild('Nor')).rejects.toThrow();
  // The service responds with an empty list of children.
  phone.backend.faults.set(getUsers, { kind: 'lie', message: '', times: 1 });
  await expect(addChild('Nora')).rejects.toThrow();
  expect(getNames()).toEqual(initialNames);
  await addChild('Nora');
  expect(getNames()).toEqual([...initialNames, 'Nora']);
  await createChildAdder()('Nora');
  expect(getNames()).toEqual([...initialNames, 'Nora', 'Nora']);
});
