import { expect, test } from 'vitest';
import { PB_CSLoginToAccount } from '#proto';
import { TestClient } from './TestClient';

test('first login', async () => {
  const client = await TestClient.start();
  await client.logIn('小勇士');
  expect(client.isOpen('MainView')).toBe(true);
  expect(client.errors).toEqual([]);
  expect(client.sent(PB_CSLoginToAccount)).toHaveLength(1);
});
