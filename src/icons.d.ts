declare module '@icons/*.svg' {
  const markup: string;
  export default markup;
}
