/**
 * State that hangs off a company, a team, a person or a conversation without their knowing of it.
 * It is made when it is first asked for.
 */
export function ownState<Owner extends WeakKey, State>(
  create: (owner: Owner) => State,
): (owner: Owner) => State {
  const states = new WeakMap<Owner, { state: State }>();
  return (owner) => {
    const known = states.get(owner) ?? { state: create(owner) };
    states.set(owner, known);
    return known.state;
  };
}
