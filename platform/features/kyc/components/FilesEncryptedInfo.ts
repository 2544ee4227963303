/** The PAN card is as private as the papers of an address. */
export { EncryptedAndSecure as FilesEncryptedInfo } from '@/platform/features/addressVerification/components/EncryptedAndSecure';
