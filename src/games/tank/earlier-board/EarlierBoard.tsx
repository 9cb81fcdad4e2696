export function EarlierBoard(_: object) {
  return null;
}
