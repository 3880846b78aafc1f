declare module '@icons/*.svg' {
  const markup: string;
  export default markup;
}

declare module '@ionic/core/components/ion-icon.js' {
  export function defineCustomElement(): void;
}
