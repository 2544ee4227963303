import { redactRecord, redactText } from './redact';

test.each([
  ['/v2/lobby?connect.sid=s3cret&a=1', '/v2/lobby?connect.sid=…&a=1'],
  ['/table?__g_key_b-12_5ecret&playerId=7', '/table?__g_key_b-12_…&playerId=7'],
  ['/table?__g_key_b.1_5e-c+r/e=t%20&playerId=7', '/table?__g_key_b.1_…&playerId=7'],
  ['/table?__g_key=5e_b-12_cret&playerId=7', '/table?__g_key=…&playerId=7'],
  ['{"phone":"98","otp":"1234","sid":"abc"}', '{"phone":"98","otp":"…","sid":"…"}'],
  ['{"fcmToken":"a\\"b","otp":1234,"panStatus":2}', '{"fcmToken":"…","otp":"…","panStatus":2}'],
  ['{"data":"{\\"otp\\":\\"12\\",\\"phone\\":\\"98\\"}"}', '{"data":"{\\"otp\\":\\"…\\",\\"phone\\":\\"98\\"}"}'],
])('%s is logged without its secrets', (text, textWithoutSecrets) => {
  expect(redactText(text)).toBe(textWithoutSecrets);
});

test('a record loses its secrets, also those within strings, and keeps its structure', () => {
  const record = {
    pan: 'ABCDE1234F',
    panStatus: 2,
    error: { message: 'No "/lobby?connect.sid=abc" for {"otp":"12"}' },
  };
  const message = 'No "/lobby?connect.sid=…" for {"otp":"…"}';
  expect(redactRecord(record)).toEqual({ pan: '…', panStatus: 2, error: { message } });
});
