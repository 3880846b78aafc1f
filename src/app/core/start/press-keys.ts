/** Makes the space bar press elements with the role of a button, such as list rows. Otherwise it would scroll the page. */
export function pressRowsBySpace(): void {
  document.addEventListener('keydown', (event) => {
    const { key, target, repeat } = event;
    if (key !== ' ' || !(target instanceof HTMLElement) || !target.matches('[role=button]:not(button)')) return;
    event.preventDefault();
    if (!repeat) target.click();
  });
}

/** In an alert with checkboxes, Ionic blocks the Enter key, even on the alert's buttons. */
export function pressAlertButtonsByEnter(): void {
  document.addEventListener(
    'keydown',
    (event) => {
      const { key, target } = event;
      if (key === 'Enter' && target instanceof Element && target.matches('.alert-button')) event.stopPropagation();
    },
    true,
  );
}

/** If Enter closes a message, its `keyup` reaches the field beneath, which would send its form again. This stops it. */
export function ignoreStrayEnter(): void {
  let pressedOn: EventTarget | null = null;
  document.addEventListener('keydown', ({ key, target }) => (pressedOn = key === 'Enter' ? target : null), true);
  document.addEventListener(
    'keyup',
    (event) => {
      if (event.key === 'Enter' && pressedOn && pressedOn !== event.target) event.stopImmediatePropagation();
    },
    true,
  );
}

/** Makes a held Enter key click only once. Otherwise it would also click the button of an alert that the click has opened. */
export function clickOnceByEnter(): void {
  document.addEventListener(
    'keydown',
    (event) => {
      const isInField = event.target instanceof Element && event.target.matches(':read-write');
      if (event.key === 'Enter' && event.repeat && !isInField) event.preventDefault();
    },
    true,
  );
}
