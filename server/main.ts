import { StandInServer } from './stand-in-server';

const server = new StandInServer('dist/app/browser');
await server.listen(Number(process.env['PORT'] ?? 4200));
console.log(server.url);
