import { expect, test } from 'vitest';
import { PB_CSLoginToAccount } from '#proto';
import { TestClient } from './TestClient';

test('first login', async () => {
  const client = await TestClient.start();
  await client.verify();
  expect(client.errors).toEqual([]);
  await client.tap('LoginView', 'play');
  await client.until('login sent', () => client.sent(PB_CSLoginToAccount).length > 0);
});
