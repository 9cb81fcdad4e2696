const controls = "a, button, input, select, textarea, label, [role], [tabindex]";

const findControl = ({ target }: Event) => (target instanceof Element ? target.closest(controls) : null);

/**
 * The second press of a double click belongs to what the first one hit. Where something else has come under the
 * pointer meanwhile, such as a dialog or the next row of a list, that is left alone. Returns the way to stop.
 */
export function guardDoubleClicks(): () => void {
  const life = new AbortController();
  let pressed: Element | null = null;
  const guard = (event: MouseEvent) => {
    const control = findControl(event);
    if (event.detail < 2) {
      if (event.type === "mousedown") pressed = control;
    } else if (control !== pressed) {
      event.preventDefault();
      event.stopImmediatePropagation();
    }
  };
  for (const type of ["mousedown", "mouseup", "click", "dblclick"] as const) {
    addEventListener(type, guard, { capture: true, signal: life.signal });
  }
  return () => life.abort();
}
