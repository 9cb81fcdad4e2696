const controls = "a, button, input, select, textarea, label, [role], [tabindex]";

const findControl = ({ target }: Event) => (target instanceof Element ? target.closest(controls) : null);

/**
 * The second press of a double click belongs to what the first one hit. Where something else has come under the
 * pointer meanwhile, such as a dialog or the next row of a list, that is left alone. Returns the way to stop.
 */
export function guardDoubleClicks(): () => void {
  const life = new AbortController();
  let pressed: Element | null = null;
  let isStray = false;
  const guard = (event: MouseEvent) => {
    if (event.type === "mousedown") {
      const control = findControl(event);
      isStray = event.detail > 1 && control !== pressed;
      if (event.detail < 2) pressed = control;
    }
    // Keys and scripts click without a press.
    if (!isStray || event.detail === 0) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  };
  for (const type of ["mousedown", "mouseup", "click", "dblclick"] as const) {
    addEventListener(type, guard, { capture: true, signal: life.signal });
  }
  return () => life.abort();
}
