const answerMark = /^(re|aw|sv|fwd?|wg|답장|회신|전달)(\[\d+\])?\s*[:：]\s*/i;

function findTopic(subject: string): string {
  const rest = subject.trim().replace(/\s+/g, " ");
  return answerMark.test(rest) ? findTopic(rest.replace(answerMark, "")) : rest;
}

/** What a mail is about, unless the heading of its conversation says so: an invitation moves, or a mail comes back. */
export function findNewSubject(subject: string, heading: string): string | undefined {
  const topic = findTopic(subject);
  return topic === "" || topic === findTopic(heading) ? undefined : subject;
}
