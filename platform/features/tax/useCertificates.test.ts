import { act, renderHook } from '@testing-library/react-native';
import { fetchTdsCertificates } from './deductionCalls';
import { useCertificates } from './useCertificates';

jest.mock('./deductionCalls', () => ({ fetchTdsCertificates: jest.fn() }));

const respondWith = (...years: number[]) =>
  jest.mocked(fetchTdsCertificates).mockResolvedValue(years.map((year) => ({ year, quarters: [] })));

test('if a reload returns fewer years, the arrows match the year that is then shown', async () => {
  respondWith(2026, 2025, 2024);
  const { result } = renderHook(useCertificates);
  await act(async () => {});
  await act(async () => result.current.toEarlier?.());
  await act(async () => result.current.toEarlier?.());
  expect(result.current.year).toBe(2024);
  respondWith(2026, 2025);
  await act(async () => result.current.reload());
  expect(result.current.year).toBe(2026);
  expect(result.current.toLater).toBeUndefined();
  await act(async () => result.current.toEarlier?.());
  expect(result.current.year).toBe(2025);
});
