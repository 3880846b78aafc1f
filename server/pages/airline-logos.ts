import { Router } from 'express';
import { airlineLogo, airlines } from '../world/airlines';

export function airlineLogoPages(router: Router): void {
  for (const { code, hue } of airlines) {
    const logo = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40">
      <circle cx="20" cy="20" r="20" fill="hsl(${hue} 48% 46%)"/>
      <path d="M8 24 32 10 23 31 20 23Z" fill="white"/>
    </svg>`;
    router.get(airlineLogo('', code), (_, response) =>
      response.set('Cache-Control', 'max-age=3600').type('svg').send(logo),
    );
  }
}
