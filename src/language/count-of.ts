const numbers = new Intl.NumberFormat("en-US");

/** A number of things in English: "1 vote", "1,200 votes"; what adds more than an "s" says its plural. */
export function countOf(count: number, one: string, many = `${one}s`): string {
  return `${numbers.format(count)} ${count === 1 ? one : many}`;
}
