/** What only plays a button, such as a list's row, hears the Enter key. The space bar would scroll the page instead. */
export function pressRowsBySpace(): void {
  document.addEventListener('keydown', (event) => {
    const { key, target, repeat } = event;
    if (key !== ' ' || !(target instanceof HTMLElement) || !target.matches('[role=button]:not(button)')) return;
    event.preventDefault();
    if (!repeat) target.click();
  });
}

/** In an alert with ticks, Ionic swallows the Enter key, at its buttons too. */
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

/** The key that has closed a message comes up in the field beneath, and would send its form again. */
export function dropEnterFromElsewhere(): void {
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

/** A held Enter key clicks again and again, also the button of the alert that its first click has opened. */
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
