/*
 * Starts the game on the port given at the command line and prints its address, or says which
 * ports must be free when one is taken.
 */
import { parseArgs } from 'node:util';
import { isPortTaken, startGame } from './startGame';

const { values } = parseArgs({
  options: { port: { type: 'string', default: '5173' }, debug: { type: 'boolean', default: false } },
});
const port = Number(values.port);

try {
  const { address } = await startGame(port, values.debug);
  console.log(`\nThe game is ready: ${address}\n`);
} catch (error) {
  // Other errors are thrown on, so their stack trace is not lost.
  if (!isPortTaken(error)) throw error;
  console.error(
    `The ports ${port} to ${port + 3} must be free, but one is in use. Choose others: npm start -- --port 8000`,
  );
  process.exit(1);
}
