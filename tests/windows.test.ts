import '../src/main';
import { testEveryWindow } from './fixtures/everyWindow';
import { playVeteran } from './fixtures/veteran';

/** At which all functions and offers are open. */
const grownLevel = 200;

testEveryWindow(async () => (await playVeteran(grownLevel)).client);
