/** Waits no longer than the limit for an answer of the phone: a plugin may take a request and never say how it went. */
export function answerInTime<Answer>(answer: Promise<Answer>, limit: number): Promise<Answer> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new NoAnswerError()), limit);
    void answer.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

export class NoAnswerError extends Error {
  constructor() {
    super('The phone has not answered');
  }
}
