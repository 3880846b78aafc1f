import express from 'express';
import { FONT_FOLDER, iconNames } from './sources.mjs';

const port = Number(process.argv[2] ?? 8097);

const server = express()
  .get('/geticonfont', (_, response) => response.json({ status: 200, data: iconNames() }))
  .use(express.static(FONT_FOLDER, { index: 'iconfont.html' }))
  .listen(port, '127.0.0.1', (error) => {
    if (!error) return console.log(`The icons are at http://127.0.0.1:${server.address().port}/`);
    console.error(error.code === 'EADDRINUSE' ? `Port ${port} is taken.` : error.message);
    process.exitCode = 1;
  });
