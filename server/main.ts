import { StandInServer } from './stand-in-server';
import { DEMO_PASSWORD, demoAccounts } from './world/accounts';

const port = Number(process.env['PORT'] ?? 4200);
const server = new StandInServer(process.argv[2] ?? 'dist/app/browser');

await server.listen(port).catch((error: NodeJS.ErrnoException) => {
  const isTaken = error.code === 'EADDRINUSE';
  console.error(isTaken ? `Port ${port} is taken: free it, or name another one in PORT.` : error.message);
  process.exit(1);
});

console.log(`\n岚途商旅 runs at ${server.url}/`);
console.log(`Demo logins, all with the password ${DEMO_PASSWORD}:`);
demoAccounts.forEach(({ login, role }) => console.log(`  ${login.padEnd(8)}${role}`));
