/** Makes the space bar press elements with the role of a button, such as list rows. Otherwise it would scroll the page. */
export function pressRowsBySpace(): void {
  document.addEventListener('keydown', (event) => {
    const { key, target, repeat } = event;
    if (key !== ' ' || !(target instanceof HTMLElement) || !target.matches('[role=button]:not(button)')) return;
    event.preventDefault();
    if (!repeat) target.click();
  });
}
